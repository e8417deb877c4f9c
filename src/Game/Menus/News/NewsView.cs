using Mirevale.Economy.News;

namespace Mirevale.Menus.News;

/// <summary>Shows the blocks of a news page, one below the other.</summary>
public class NewsView : Component
{
    const string BlocksResourcesPath = "Prefabs/News/Blocks/", ElementsResourcesPath = "Prefabs/News/Elements/";

    public SceneObject Container;

    public void Draw(NewsEntryDescription entry)
    {
        Container.DestroyAllChildren();
        foreach (NewsBlockDescription block in entry.Blocks)
        {
            if (Find(BlocksResourcesPath, block.Template) is not { } template)
                continue;
            AddSpace(block.PaddingTop);
            template.Create<NewsBlockView>(Container).Init(block);
            AddSpace(block.PaddingBottom);
        }
    }

    /// <summary>Adds an element to a block. Skips types this version of the game doesn't know.</summary>
    internal static void AddElement(NewsElementDescription element, SceneObject parent)
    {
        if (Find(ElementsResourcesPath, element.Type) is { } template)
            template.Create<NewsElementView>(parent).Init(element);
    }

    static Template? Find(string folder, string? name) => Assets.Has<Template>(folder + name) ? Assets.Get<Template>(folder + name) : null;

    void AddSpace(float height)
    {
        if (height > 0)
            Container.Add(new SceneObject("space") { new LayoutSize(height: height) });
    }

    internal static NewsView Build()
    {
        SceneObject rows = UiKit.List();
        rows.Get<Column>()!.Spacing = 0;
        var view = new NewsView { Container = rows };
        rows.Parent!.Get<ScrollView>()!.Insets = default;
        rows.Add(view);
        return view;
    }
}
