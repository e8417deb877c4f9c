namespace Mirevale.Unused.Widgets;

/// <summary>Shows several images side by side.</summary>
public class ImageGrid : Component
{
    public UiRect Container;
    public Template Template;

    /// <summary>Adds images to the existing ones.</summary>
    public void Draw(List<Sprite> sprites)
    {
        foreach (Sprite sprite in sprites)
            Template.Create<Image>(Container.Object).Sprite = sprite;
    }
}
