namespace Mirevale.Core.Keys;

/// <summary>Whoever asks here hears of the next wish to go back, instead of the pages. What is asked or told over them goes first.</summary>
public class KeyEventHandler : SinglentonComponent<KeyEventHandler>
{
    ICloseEventHandler? _currentCloseHandler;

    public void SetCloseEventHandler(ICloseEventHandler? handler) => _currentCloseHandler = handler;

    /// <summary>Only the last who asked hears it, and may name the next one. False if nobody did.</summary>
    public bool FireCloseEvent()
    {
        ICloseEventHandler? handler = _currentCloseHandler;
        _currentCloseHandler = null;
        handler?.CloseEvent();
        return handler != null;
    }
}
