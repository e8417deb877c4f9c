namespace Mirevale.Effects.Styles;

/// <summary>Gives the style's colour to the sprite or mesh of its object.</summary>
public class Stylized : Component, IStylized
{
    public Visual Renderer;
    public string ColorId;

    public void SetStyle(IStyle style) => Renderer.Color = style.GetColor(ColorId);
}
