using Mirevale.Economy.News;

namespace Mirevale.Menus.News;

public class NewsBlockView_Title : NewsBlockView<NewsBlockDescription_Title>
{
    const float MaxFontSize = 100;

    public Label Text;

    protected override void Init()
    {
        (Text.Text, Text.Color) = (RichText.Escape(Description.Text), Description.Color);
        if (Description.Size > 0)
            Text.FontSize = Math.Min(Description.Size, MaxFontSize);
        Text.Align = Description.Alignment switch { "Left" => TextAlign.Left, "Right" => TextAlign.Right, _ => TextAlign.Center };
    }

    [Template("Prefabs/News/Blocks/Title")]
    static SceneObject Build()
    {
        var view = new NewsBlockView_Title { Text = UiKit.Title().Wrapped() };
        return new("title") { view, new Column { Padding = new(40, 4) }, view.Text.Object };
    }
}
