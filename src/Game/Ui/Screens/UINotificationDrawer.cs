namespace Mirevale.Ui.Screens;

/// <summary>A badge: shows a text, or an icon where there is none.</summary>
public class UINotificationDrawer : Component
{
    public UiRect Root;
    public Image Icon;
    public Label Text;

    public void Draw(bool enable, string? text)
    {
        bool hasText = !string.IsNullOrEmpty(text);
        Root.Object.Active = enable;
        Icon.Object.Active = !hasText;
        Text.Object.Active = hasText;
        Text.Text = text ?? "";
    }
}
