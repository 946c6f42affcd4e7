using KestovarWords.Framework;

namespace KestovarWords.Crossword.CircleInput;

public interface ILetterController : IController;

public interface ILetterView : IBaseLetterView<IBaseLetterState>
{
    void SetLetter(char letter);
}

/// A cell whose letter is known from the start and shown once it is solved.
public sealed class LetterController : BaseLetterController<ILetterView>, ILetterController
{
    /// The cell has just been solved.
    public event Action? SolvedEvent;

    public override char Letter { get; }

    public LetterController(IGetViewCommand getViewCommand, LettersPool pool, LetterInfo info) : base(getViewCommand, pool, info)
    {
        Letter = info.Letter;
        ApplyState().AvoidUnobserved();
        View.SetLetter(Letter);
    }

    public override void Solve(bool withEffects)
    {
        if (Solved || Data is null) return;
        if (withEffects) GridView.ScheduleProjectile(View);
        Data.Submitted = true;
        Data.Letter = Letter;
        SolvedEvent?.Invoke();
    }

    public override Task ApplyState() => View.UpdateState(this);
}
