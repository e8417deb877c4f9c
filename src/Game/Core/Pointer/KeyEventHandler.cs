namespace Mirevale.Core.Pointer;

/// <summary>Tells the last who asked for it, once, that the player pressed Escape.</summary>
public class KeyEventHandler : SinglentonComponent<KeyEventHandler>
{
    ICloseEventHandler? _currentCloseHandler;

    public void SetCloseEventHandler(ICloseEventHandler? handler) => _currentCloseHandler = handler;

    /// <summary>The handler may name the next one.</summary>
    public void FireCloseEvent()
    {
        ICloseEventHandler? handler = _currentCloseHandler;
        _currentCloseHandler = null;
        handler?.CloseEvent();
    }

    protected override void OnFrame()
    {
        if (Input.Pressed(Key.Escape))
            FireCloseEvent();
    }
}
