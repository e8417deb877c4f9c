namespace Mirevale.Ui.Screens.Dialogs;

/// <summary>The content of a <see cref="MessageScreen"/>. All text is already localised.</summary>
public class MessageScreenData : IContainerData
{
    public string Message = "";
    public string Title = "";
    public List<Sprite> Images = [];
    public float ImageSize = 80;   // at this size, six images fit side by side
    public List<MessageButton> Buttons = [];
    public bool ShowCloseButton;
    public bool CanCloseWithBackground;
    public Action? OnCloseEvent;

    public class MessageButton
    {
        public string Text = "";
        public Color BackgroundColor;
        public Color TextColor = Color.White;
        public Sprite? Icon;
        public Action? OnClick;
        public bool CloseOnClick = true;

        /// <summary>Whether Enter presses the button. Space doesn't, because players might still be mashing it when the dialog appears.</summary>
        public bool HasEnterKey;

        /// <summary>Whether to disable the button until the player has released all keys and mouse buttons for a moment. Always applies to buttons with <see cref="HasEnterKey"/>.</summary>
        public bool WaitsForInputRelease;

        /// <summary>Whether Escape presses the button. Not needed if clicking outside closes the dialog, because Escape then does the same.</summary>
        public bool HasEscapeKey;
    }
}
