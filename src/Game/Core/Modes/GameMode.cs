namespace Mirevale.Core.Modes;

/// <summary>Runs a scene: starts its systems, updates them every frame, and finally stops them and unloads the scene.</summary>
public abstract class GameMode : Component
{
    public GameModeType gameModeType;

    bool _isInitialized;
    bool _isStopping;

    /// <summary>True from the end of <see cref="Init"/> until <see cref="Stop"/>.</summary>
    public bool IsRunning => _isInitialized && !_isStopping;

    internal async Task Start()
    {
        await Init();
        _isInitialized = true;
    }

    /// <summary>Stops the mode. Further calls have no effect.</summary>
    public async Task Stop()
    {
        if (_isStopping)
            return;
        _isStopping = true;
        await OnStop();
    }

    public virtual Task Init() => Task.CompletedTask;

    /// <summary>Called after the loading screen has closed.</summary>
    public virtual void OnShown()
    {
    }

    public virtual void Tick()
    {
    }

    public virtual void LateTick()
    {
    }

    public virtual void FixedTick()
    {
    }

    protected virtual Task OnStop() => Game.Inst.UnloadScene(Game.CurrentSceneName);
}
