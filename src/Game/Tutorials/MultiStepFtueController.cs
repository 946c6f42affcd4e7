using KestovarWords.Analytics;
using KestovarWords.Framework;

namespace KestovarWords.Tutorials;

public interface IMultiStepFtueController : IControllerWithResult<bool>
{
    /// Whether the steps are on the screen.
    bool IsActive { get; }
}

public sealed record MultiStepFtueParameters(IReadOnlyList<FtueData> FtueData);

/// Leads through the steps of a tutorial: each tap goes on, and whatever closes the popup ends it.
public sealed class MultiStepFtueController(
    IPopupsManager popupsManager, IAnalyticsDispatcher analyticsDispatcher, MultiStepFtueParameters parameters)
    : BaseControllerWithResult<bool>, IMultiStepFtueController
{
    readonly IReadOnlyList<FtueData> _steps = parameters.FtueData;
    IPopupContext<IFtuePopupController>? _popup;

    /// The next one to be shown; the first is there from the start.
    int _currentStep = 1;

    public bool IsActive { get; private set; }

    protected override async Task OnStartAsync()
    {
        _popup = popupsManager.Open<IFtuePopupController>();
        var shown = _popup.GetController();
        shown.SetState(_steps[0]);
        Listen(() => shown.OnPlayerClickEvent += OnPlayerClick, () => shown.OnPlayerClickEvent -= OnPlayerClick);
        IsActive = true;
        await _popup.WaitForCloseStartAsync().WaitAsync(ExecutionToken);
        IsActive = false;
        analyticsDispatcher.LogHideFtue(_steps[0].FtueName);
        CompleteWithResult(false);
    }

    /// A tutorial that is called off must not leave its popup behind.
    protected override void OnDispose() => _popup?.ExecuteClose();

    void OnPlayerClick(bool hasReachedTarget)
    {
        while (_currentStep < _steps.Count && IsCorrupted(_steps[_currentStep])) _currentStep++;
        if (_currentStep < _steps.Count) _popup!.GetController().SetState(_steps[_currentStep++]);
        else _popup!.ExecuteClose();
    }

    /// The hand can't swipe along what isn't there.
    static bool IsCorrupted(FtueData step) => step.PointerPath?.Any(static name => HighlightableObjectCache.GetObject(name) == null) ?? false;
}
