namespace Mirevale.Ui.Screens.Dialogs;

/// <summary>A dialog: title, message and buttons, all as they are shown.</summary>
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

        /// <summary>Not the space bar, which whoever is playing hits before he has read a word. Nothing presses it before he has let go of keys and mouse for a moment.</summary>
        public bool HasEnter;

        /// <summary>Ignores clicks until the player has let go of all keys and the mouse for a moment. Buttons with <see cref="HasEnter"/> always do.</summary>
        public bool IsHeldBack;

        /// <summary>Where a click beside the dialog doesn't close it, neither does Escape.</summary>
        public bool HasEscape;
    }
}
