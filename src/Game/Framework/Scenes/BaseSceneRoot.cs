using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// The logic of a whole scene.
public interface ISceneRootController : IController
{
    Task StartAsync();
    void HandleSceneEvent(string name, string parameter);
}

/// Sits on the object called "Root" of a scene: starts the scene's logic, ends it with the scene, and hands it the events that buttons send.
public abstract class BaseSceneRoot : Component
{
    ISceneRootController? _controller;

    protected abstract ISceneRootController CreateController();

    /// What is waited for before the logic is made.
    protected virtual Task BeforeStartAsync() => Task.CompletedTask;

    /// Takes "name.parameter".
    public void HandleSceneEvent(string sceneEvent)
    {
        if (sceneEvent.Split('.') is not [var name, var parameter])
            throw new InvalidOperationException("Invalid scheme of the scene event. Please, use {eventName}.{Parameter} pattern.");
        _controller?.HandleSceneEvent(name, parameter);
    }

    protected override void OnStart() => RunAsync().AvoidUnobserved();

    protected override void OnDestroy() => _controller?.Dispose();

    async Task RunAsync()
    {
        try
        {
            await BeforeStartAsync();
            if (IsDestroyed) return;
            _controller = CreateController();
            await _controller.StartAsync();
        }
        catch (Exception error) when (!IsDestroyed && error is not OperationCanceledException)
        {
            Engine.Scenes.GiveUp(error);
        }
    }
}

public abstract class BaseSceneRoot<TController> : BaseSceneRoot where TController : ISceneRootController
{
    ICreateControllerCommand _createControllerCommand = null!;

    protected void Construct(ICreateControllerCommand createControllerCommand) => _createControllerCommand = createControllerCommand;

    protected override ISceneRootController CreateController() => _createControllerCommand.Execute<TController>();
}

/// The root of a scene that gets parameters from whoever loads it.
public abstract class BaseSceneRoot<TController, TParameters> : BaseSceneRoot where TController : ISceneRootController
{
    IDataBucket _dataBucket = null!;
    ICreateControllerCommand _createControllerCommand = null!;

    protected void Construct(IDataBucket dataBucket, ICreateControllerCommand createControllerCommand) =>
        (_dataBucket, _createControllerCommand) = (dataBucket, createControllerCommand);

    protected override ISceneRootController CreateController() =>
        _dataBucket.TryTake<TParameters>(out var parameters)
            ? _createControllerCommand.Execute<TController, TParameters>(parameters!)
            : throw new InvalidOperationException(
                $"Parameters was not passed scene controller. Controller: {GetType().Name}, Parameters: {typeof(TParameters).Name}");
}
