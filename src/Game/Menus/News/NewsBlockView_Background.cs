using Mirevale.Economy.News;

namespace Mirevale.Menus.News;

public class NewsBlockView_Background : NewsBlockView<NewsBlockDescription_Background>
{
    public UiRect Rect;

    protected override void Init()
    {
        Object.SiblingIndex = 0;
        (Rect.Shift, Rect.ExtraSize) = (new(0, Description.OffsetY), new(0, Description.Height));
        NewsView.AddElement(Description.Element, Object);
    }

    [Template("Prefabs/News/Blocks/Background")]
    static SceneObject Build()
    {
        var view = new NewsBlockView_Background { Rect = UiRect.Along(Anchor.Top, 0).Floating() };
        return new("background") { view.Rect, view };
    }
}
