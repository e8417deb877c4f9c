namespace Mirevale.Editor.Settings;

/// <summary>A slot for one of the map's screenshots. Clicking it lets the player take a new one.</summary>
public class MapEditorScreenshotDrawer : Component
{
    public Image Image;
    public MButton Button, RemoveButton;
    public SceneObject TooltipGroup;

    public void Draw(Texture? picture)
    {
        Image.Texture = picture;
        Image.Object.Active = picture != null;
        RemoveButton.EnableRootGO(picture != null);
        TooltipGroup.Active = picture == null;
    }

    internal static MapEditorScreenshotDrawer Build()
    {
        var drawer = new MapEditorScreenshotDrawer { Image = UiKit.CoverImage(), RemoveButton = UiKit.IconButton("close", 40), TooltipGroup = UiKit.Caption("MapSettings.Empty").Centered().Object };
        drawer.Button = UiKit.CardButton(drawer, drawer.Image, drawer.TooltipGroup).Sized(height: 150).Growing();
        drawer.RemoveButton.Object.Add(UiRect.At(Anchor.TopRight, new(40), new(6, 6)).Floating());
        drawer.Button.Object.Add(drawer.RemoveButton.Object);
        return drawer;
    }
}
