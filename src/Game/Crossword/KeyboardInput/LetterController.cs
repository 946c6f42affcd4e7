using KestovarWords.Framework;

namespace KestovarWords.Crossword.KeyboardInput;

public interface ILetterController : IController;

/// What a cell's view shows.
public interface ILetterState : IBaseLetterState
{
    /// The cell is the cursor.
    bool Selected { get; }

    char Letter { get; }
}

public interface ILetterView : IBaseLetterView<ILetterState>
{
    Task PulseFailedAsync();

    /// The cell no longer holds the letter that was wrong.
    void EndFailed();
}

/// A cell that shows what the player types into it.
public sealed class LetterController(IGetViewCommand getViewCommand, LettersPool pool, LetterInfo info)
    : BaseLetterController<ILetterView>(getViewCommand, pool, info), ILetterController, ILetterState
{
    public const char Empty = '\0';

    /// A letter was written into the cell: true if it was empty, false in place of another one.
    public event Action<bool>? FilledEvent;

    public event Action? SolvedEvent;

    public bool Selected { get; private set; }

    public override char Letter => Data?.Letter ?? Empty;

    /// The right letter, whatever was written.
    public char Answer { get; } = info.Letter;

    public bool CanSubmit => Letter == Answer;

    public bool Filled => Letter != Empty;

    public void Write(char letter)
    {
        if (Data is null || Data.Letter == letter) return;
        var wasEmpty = !Filled;
        Data.Letter = letter;
        View.EndFailed();
        if (letter != Empty) FilledEvent?.Invoke(wasEmpty);
    }

    public override void Solve(bool withEffects)
    {
        if (withEffects) GridView.ScheduleProjectile(View);
        Selected = false;
        Write(Answer);
        Data!.Submitted = true;
        SolvedEvent?.Invoke();
    }

    public void SetActive(bool active) => Selected = active && !Solved;

    public Task PulseFailed() => View.PulseFailedAsync();

    public override Task ApplyState() => View.UpdateState(this);

    protected override void OnDataSetted(LetterData? data) => ApplyState().AvoidUnobserved();
}
