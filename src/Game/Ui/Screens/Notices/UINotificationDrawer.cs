namespace Mirevale.Ui.Screens.Notices;

/// <summary>A badge: shows a text, or where there is none an icon if it has one.</summary>
public class UINotificationDrawer : Component
{
    public UiRect Root;
    public Image? Icon;
    public Label Text;

    public void Draw(bool enable, string? text)
    {
        bool hasText = !string.IsNullOrEmpty(text);
        Root.Object.Active = enable;
        Icon?.Object.Active = !hasText;
        Text.Object.Active = hasText;
        Text.Text = text ?? "";
    }
}
