namespace Mirevale.Core.Keys;

/// <summary>Lets a component handle the next Back press in place of the current page, e.g. to close a panel. Dialogs take precedence.</summary>
public class KeyEventHandler : SinglentonComponent<KeyEventHandler>
{
    ICloseEventHandler? _currentCloseHandler;

    public void SetCloseEventHandler(ICloseEventHandler? handler) => _currentCloseHandler = handler;

    /// <summary>Calls the current handler and clears it. Returns false if there was none.</summary>
    public bool FireCloseEvent()
    {
        ICloseEventHandler? handler = _currentCloseHandler;
        _currentCloseHandler = null;
        handler?.CloseEvent();
        return handler != null;
    }
}
