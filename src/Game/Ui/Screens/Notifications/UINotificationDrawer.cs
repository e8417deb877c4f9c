namespace Mirevale.Ui.Screens.Notifications;

/// <summary>A badge on another element. Shows short text, such as the number of rewards to claim, or just a dot.</summary>
public class UINotificationDrawer : Component
{
    public UiRect Root;
    public Image Icon;
    public Image TextBackground;   // behind the text
    public Label Text;

    public void Draw(bool enable, string? text)
    {
        bool hasText = !string.IsNullOrEmpty(text);
        Root.Object.Active = enable;
        Icon.Object.Active = !hasText;
        TextBackground.Object.Active = hasText;
        Text.Text = text ?? "";
    }
}
