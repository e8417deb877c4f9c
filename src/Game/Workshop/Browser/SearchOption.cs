namespace Mirevale.Workshop.Browser;

/// <summary>A filter in the search form. Shows the current choice and lets the player change it.</summary>
public class SearchOption : Component
{
    public MButton Button;
    public Image Icon;
    public Label ValueText;

    public void Draw(string value, Sprite? icon)
    {
        ValueText.Text = value;
        Icon.Sprite = icon;
        Icon.Object.Active = icon != null;
    }

    internal static SearchOption Build(string key)
    {
        var option = new SearchOption { Icon = UiKit.Picture(24), ValueText = UiKit.Line() };
        option.ValueText.FontSize = 20;
        option.Button = UiKit.EntryButton(option, UiKit.Column(UiKit.Caption(key), UiKit.Row(option.Icon, option.ValueText.Growing())).Growing(), UiKit.Icon("down", 24)).Sized(height: 76);
        option.Button.Root.Object.Children[0].Get<Column>()!.Spacing = 0;
        return option;
    }
}
