using Mirevale.Economy.News;

namespace Mirevale.Menus.News;

public class NewsBlockView_Gallery : NewsBlockView<NewsBlockDescription_Gallery>
{
    const float Gap = 20;

    public Row Layout;

    protected override void Init()
    {
        Layout.Padding = new(Description.PaddingHorizontal, 0);
        foreach (NewsElementDescription element in Description.Elements)
            NewsView.AddElement(element, Layout.Object);
    }

    [Template("Prefabs/News/Blocks/Gallery")]
    static SceneObject Build()
    {
        var view = new NewsBlockView_Gallery { Layout = new() { Spacing = Gap, Align = Anchor.Top } };
        return new("gallery") { view, view.Layout };
    }
}
