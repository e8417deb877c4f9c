namespace Mirevale.Core.Modes;

/// <summary>What a scene is for. Each scene has one: it starts the scene's own systems, has its turn every frame, and at the end stops them and unloads the scene.</summary>
public abstract class GameMode : Component
{
    public GameModeType gameModeType;

    bool _isInitialized;
    bool _isStopping;

    /// <summary>Between the end of its Init and its stop.</summary>
    public bool IsRunning => _isInitialized && !_isStopping;

    internal async Task Start()
    {
        await Init();
        _isInitialized = true;
    }

    /// <summary>Only the first call stops it.</summary>
    public async Task Stop()
    {
        if (_isStopping)
            return;
        _isStopping = true;
        await OnStop();
    }

    public virtual Task Init() => Task.CompletedTask;

    /// <summary>The player sees the scene.</summary>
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
