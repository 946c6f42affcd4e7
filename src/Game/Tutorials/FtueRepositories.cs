/*
 * Holds the levels at which tutorials run and the names of the tutorials that are finished.
 * TutorialBase asks the progress for a name and adds one through an update bridge. Names from a
 * migration are written into the current record, then merged once more into the next record that
 * arrives.
 */
using KestovarWords.Data;
using KestovarWords.Economy;

namespace KestovarWords.Tutorials;

public interface IFtueBalanceRepository
{
    int RemoveAdsFtueLevel { get; }
    int RevealRandomLetterPowerUpLevel { get; }
    int SwitchTappingLetterLevel { get; }
    int IncorrectTriesBeforeSwitchTappingFtue { get; }
}

/// At which levels tutorials run.
public sealed class FtueBalanceRepository(RecordSharing sharing)
    : SharedRepository<FtueBalanceDTO>(sharing, DataType.Static, "Ftue"), IFtueBalanceRepository
{
    public int RemoveAdsFtueLevel => Data.RemoveAdsFtueLevel;
    public int RevealRandomLetterPowerUpLevel => Data.RevealRandomLetterPowerUpLevel;
    public int SwitchTappingLetterLevel => Data.SwitchTappingLetterLevel;
    public int IncorrectTriesBeforeSwitchTappingFtue => Data.IncorrectTriesBeforeSwitchTappingFtue;
}

public interface IFtueProgressRepository : IRepository<PlayerCompletedTutorialDTO>
{
    ISet<string> CompletedTutorialNames { get; }
}

/// The tutorials that the player has finished.
public sealed class FtueProgressRepository : SharedRepository<PlayerCompletedTutorialDTO>, IFtueProgressRepository
{
    bool _dataMigrated;

    /// <summary>
    /// Only registers the migration; it runs when the inventory manager calls it.
    /// </summary>
    public FtueProgressRepository(RecordSharing sharing, ILocalInventoryManager localItems, IFtueMigration migration)
        : base(sharing, DataType.Dynamic, "FtueProgress") =>
        localItems.AddMigration(() => Migrate(migration));

    /// <summary>
    /// Creates the set at the first reading, so a record without one counts as nothing finished.
    /// </summary>
    public ISet<string> CompletedTutorialNames => Data.CompletedTutorials ??= [];

    /// Takes over what an older form of the game knew.
    void Migrate(IFtueMigration migration)
    {
        if (migration.ExecuteMigration() is not { Count: > 0 } names) return;
        using (var bridge = GetUpdateBridge()) (bridge.Data.CompletedTutorials ??= []).UnionWith(names);
        _dataMigrated = true;
    }

    /// The first record after a migration, mostly the server's, keeps the migrated names.
    protected override void HandleNewData(ref PlayerCompletedTutorialDTO data)
    {
        // With A migrated and a record that brings B, the player keeps A and B. The flag then
        // falls, and later records are taken as they come.
        if (_dataMigrated) (data.CompletedTutorials ??= []).UnionWith(CompletedTutorialNames);
        _dataMigrated = false;
    }
}
