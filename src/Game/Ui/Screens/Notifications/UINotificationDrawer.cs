namespace Mirevale.Ui.Screens.Notifications;

/// <summary>A badge: how much can be taken now, or where there is no text a quiet dot for what is new.</summary>
public class UINotificationDrawer : Component
{
    public UiRect Root;
    public Image Icon;

    /// <summary>Of the text.</summary>
    public Image Ground;
    public Label Text;

    public void Draw(bool enable, string? text)
    {
        bool hasText = !string.IsNullOrEmpty(text);
        Root.Object.Active = enable;
        Icon.Object.Active = !hasText;
        Ground.Object.Active = hasText;
        Text.Text = text ?? "";
    }
}
