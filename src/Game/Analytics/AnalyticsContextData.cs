/*
 * Keeps a running picture of what the player is doing, for the analytics to read when an event is
 * sent. The game reports states, popups, words and the inventory as they change, and the
 * properties work out their values from these at each read. SetGameState starts the picture
 * afresh, so it must come before the words and popups of the new state are reported.
 */
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Framework;

namespace KestovarWords.Analytics;

/// What the player is doing right now, sent along with every event.
public interface IAnalyticsContextData : IPopupsObserver
{
    long TotalPowerUpsRemain { get; }
    bool IsOfferBought { get; set; }

    /// The level begun last; an unknown one while there is none.
    MatchInfo CurrentMatch { get; set; }

    /// The current screen or mode.
    string GameState { get; }

    string OpenedPopups { get; }
    string GuessedWords { get; }
    int IncorrectAttempts { get; }
    int SolvedWordsCount { get; }
    string SelectedWord { get; }

    /// A new state begins with no popups, words or attempts.
    void SetGameState(string stateName);

    void SubmitWord(string word, bool correct);
    void WordSelection(string word);
    void IncludeInventory(IPlayerInventory inventory);
}

public sealed class AnalyticsContextData : IAnalyticsContextData
{
    readonly List<string> _openedPopups = [];
    readonly List<string> _solvedWords = [];
    IPlayerInventory? _inventory;
    MatchInfo? _currentMatch;

    /// <summary>
    /// Read from the inventory at each call, so it follows later changes. Without an inventory each
    /// type counts as -1, so three types would give -3: a negative sum means unknown, not empty.
    /// </summary>
    public long TotalPowerUpsRemain => Enum.GetValues<PowerUpTypeDTO>().Sum(type => _inventory?.PowerUps[type].Quantity ?? -1);

    public bool IsOfferBought { get; set; }

    public MatchInfo CurrentMatch
    {
        // Made anew at each read and not stored, so two reads before a match is set give different
        // ids and times.
        get => _currentMatch ?? new MatchInfo(AnalyticsConstants.Unknown, AnalyticsConstants.Unknown, AnalyticsConstants.Unknown, Guid.NewGuid(), SystemTime.Now);
        set => _currentMatch = value;
    }

    public string GameState { get; private set; } = "";
    public string OpenedPopups => string.Join(", ", _openedPopups);
    public string GuessedWords => string.Join(", ", _solvedWords);
    public int IncorrectAttempts { get; private set; }
    public int SolvedWordsCount => _solvedWords.Count;
    public string SelectedWord { get; private set; } = "";

    /// <summary>
    /// The match, the inventory and IsOfferBought outlive a change of state.
    /// </summary>
    public void SetGameState(string stateName)
    {
        GameState = stateName;
        _openedPopups.Clear();
        _solvedWords.Clear();
        IncorrectAttempts = 0;
        SelectedWord = "";
    }

    public void SubmitWord(string word, bool correct)
    {
        // A correct word reported twice is listed and counted twice.
        if (correct) _solvedWords.Add(word);
        else IncorrectAttempts++;
    }

    public void WordSelection(string word) => SelectedWord = word;

    public void AddOpenedPopup(string popupName) => _openedPopups.Add(popupName);

    /// <summary>
    /// Takes out one entry with this name, so a popup opened twice stays listed until it has been
    /// removed twice. An unknown name changes nothing.
    /// </summary>
    public void RemoveOpenedPopup(string popupName) => _openedPopups.Remove(popupName);

    public void IncludeInventory(IPlayerInventory inventory) => _inventory = inventory;
}
