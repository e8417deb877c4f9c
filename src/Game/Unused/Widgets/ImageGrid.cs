namespace Mirevale.Unused.Widgets;

/// <summary>A row of pictures.</summary>
public class ImageGrid : Component
{
    public UiRect Container;
    public Template Template;

    /// <summary>Adds them to those that are there.</summary>
    public void Draw(List<Sprite> sprites)
    {
        foreach (Sprite sprite in sprites)
            Template.Create<Image>(Container.Object).Sprite = sprite;
    }
}
