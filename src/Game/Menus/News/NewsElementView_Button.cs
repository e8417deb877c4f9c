namespace Mirevale.Menus.News;

/// <summary>A button in the news that opens a link.</summary>
public class NewsElementView_Button : NewsElementView
{
    public MButton Button;

    protected override void OnInit()
    {
        Button.Text!.Text = RichText.Escape(Description.Title);
        InitLink(Button);
    }

    [Template("Prefabs/News/Elements/Button")]
    static SceneObject Build()
    {
        var view = new NewsElementView_Button { LayoutElement = new(0), Button = UiKit.Button("", Palette.Sun, "play").WithSpaceAndEnter() };
        return new("button") { view, view.LayoutElement, new Column(), view.Button.Object };
    }
}
