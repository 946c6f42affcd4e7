using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Crossword;

/// What every cell's view shows.
public interface IBaseLetterState
{
    bool Visible { get; }

    /// The cell belongs to the selected word.
    bool Highlighted { get; }

    bool Solved { get; }
}

/// A cell of the crossword: what is stored for it, and how it shows itself.
public abstract class BaseLetterController : BaseLetter<LetterData>, IController, IBaseLetter, IBaseLetterState
{
    readonly CancellationTokenSource _cancellationToken = new();

    public event Action<BaseLetterController>? ClickEvent;

    public bool Visible { get; private set; }

    public bool Highlighted { get; set; }

    public bool Solved => Data is { Submitted: true };

    public bool IsControllerDead => _cancellationToken.IsCancellationRequested;

    public CancellationToken DisposeToken => _cancellationToken.Token;

    public abstract char Letter { get; }

    /// Where the cell's middle lies in the world.
    public abstract Vector3 Place { get; }

    /// With effects, a spark flies to the cell at the next update of the board.
    public abstract void Solve(bool withEffects);

    /// Pushes the state to the view and ends when the view has shown it.
    public abstract Task ApplyState();

    public abstract void SetHighlighted(bool highlighted);

    public Task PlayShow()
    {
        Visible = true;
        return ApplyState();
    }

    public Task PlayHide()
    {
        Visible = false;
        return ApplyState();
    }

    protected void OnClick() => ClickEvent?.Invoke(this);

    public override void Dispose()
    {
        base.Dispose();
        _cancellationToken.Cancel();
    }
}

/// A cell with a view of its own, taken from a pool so that a new level makes none.
public abstract class BaseLetterController<TView> : BaseLetterController where TView : class, IBaseLetterView
{
    const int RaisedOrder = 2;

    readonly MemoryPool<TView> _pool;

    protected TView View { get; }

    protected IGridView GridView { get; }

    public override Vector3 Place => View.Transform.Position;

    protected BaseLetterController(IGetViewCommand getViewCommand, MemoryPool<TView> pool, LetterInfo info)
    {
        _pool = pool;
        GridView = getViewCommand.Execute<IGridView>();
        View = pool.Take();
        View.ClickEvent += OnClick;
        GridView.SetItem(View, info.PosX, info.PosY);
    }

    public override void SetHighlighted(bool highlighted) => View.SetSortingOrder(highlighted ? RaisedOrder : CellTemplate.RestingOrder, highlighted);

    public override void Dispose()
    {
        View.ClickEvent -= OnClick;
        _pool.Return(View);
        base.Dispose();
    }
}
