namespace Mirevale.Menus.Shop;

/// <summary>A product in the shop's carousel.</summary>
public class ProductScrollItemDrawer : Component, IContainerItemDrawer<ProductScrollItem>
{
    public MButton Button;
    public UiRect Root;
    public Image Image;
    public UiGroup Group;

    public SceneObject RootObject => Object;

    public void Draw(ProductScrollItem item) => Image.Sprite = item.Info.Icon;

    public void Dispose()
    {
    }

    [Template("Prefabs/UI/Shop/StripItem")]
    static SceneObject Build()
    {
        var drawer = new ProductScrollItemDrawer { Root = UiRect.At(Anchor.Center, new(ProductScrollPanel.ItemSize)), Image = new() { KeepsAspect = true }, Group = new() };
        drawer.Button = UiKit.Button(drawer, new("root") { new Image { Color = Color.Clear }, new SceneObject("picture") { UiRect.Fill(8), drawer.Image } });
        drawer.Button.Object.Add(drawer.Root);
        drawer.Button.Object.Add(drawer.Group);
        return drawer.Button.Object;
    }
}
