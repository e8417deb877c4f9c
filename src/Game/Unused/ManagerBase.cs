namespace Mirevale.Unused;

/// <summary>A base class for managers that keeps them from being initialised or disposed twice.</summary>
public abstract class ManagerBase : Component
{
    bool _isInitialized;
    bool _isDisposing;

    protected Game Game { get; private set; }

    public virtual async Task Init(Game game)
    {
        if (_isInitialized)
        {
            EngineLog.Error($"Already initialized! {Object.Name}");
            return;
        }
        Game = game;
        _isDisposing = false;
        await OnInit();
        _isInitialized = true;
    }

    public virtual async Task Dispose()
    {
        if (_isDisposing)
        {
            EngineLog.Error($"Already disposing! {Object.Name}");
            return;
        }
        _isDisposing = true;
        await OnDispose();
    }

    protected abstract Task OnInit();

    protected abstract Task OnDispose();
}
