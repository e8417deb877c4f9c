namespace Mirevale.Ui.Screens.Dialogs;

/// <summary>The content of a <see cref="MessageScreen"/>. All text is already localised.</summary>
public class MessageScreenData : IContainerData
{
    public string Message = "";
    public string Title = "";
    public List<Sprite> Images = [];
    public float ImageSize = 80;   // six fit side by side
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

        /// <summary>Whether Escape presses the button. Only needed if clicking outside doesn't close the dialog.</summary>
        public bool HasEscapeKey;
    }
}
