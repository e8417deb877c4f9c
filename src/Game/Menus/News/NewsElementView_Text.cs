namespace Mirevale.Menus.News;

public class NewsElementView_Text : NewsElementView
{
    public Label TitleText, ContentText;

    protected override void OnInit() => (TitleText.Text, ContentText.Text) = (RichText.Escape(Description.Title), RichText.Escape(Description.Text));

    [Template("Prefabs/News/Elements/Text")]
    static SceneObject Build()
    {
        var view = new NewsElementView_Text { LayoutElement = new(0), TitleText = UiKit.Heading().Wrapped().Centered(), ContentText = UiKit.Body().Centered() };
        return new("text") { view, view.LayoutElement, new Column { Spacing = 4 }, view.TitleText.Object, view.ContentText.Object };
    }
}
