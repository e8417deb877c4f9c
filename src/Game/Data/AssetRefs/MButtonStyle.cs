namespace Mirevale.Data.AssetRefs;

public class MButtonStyle
{
    public Sprite Sprite;
    public Color Color = Color.White;

    public void Apply(Image image) => (image.Color, image.Sprite) = (Color, Sprite);
}
