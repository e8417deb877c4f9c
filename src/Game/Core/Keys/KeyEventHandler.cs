namespace Mirevale.Core.Keys;

/// <summary>Lets a component handle the next press of Back instead of the current page, e.g. to close a panel. Dialogs come first.</summary>
public class KeyEventHandler : SinglentonComponent<KeyEventHandler>
{
    ICloseEventHandler? _currentCloseHandler;

    public void SetCloseEventHandler(ICloseEventHandler? handler) => _currentCloseHandler = handler;

    /// <summary>Calls the last handler that was set, and removes it. Returns false if there was none.</summary>
    public bool FireCloseEvent()
    {
        ICloseEventHandler? handler = _currentCloseHandler;
        _currentCloseHandler = null;
        handler?.CloseEvent();
        return handler != null;
    }
}
