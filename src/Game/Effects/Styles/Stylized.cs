namespace Mirevale.Effects.Styles;

/// <summary>Colours a sprite or mesh according to the scene's style.</summary>
public class Stylized : Component, IStylized
{
    public Visual Renderer;
    public string ColorId;

    public void SetStyle(IStyle style) => Renderer.Color = style.GetColor(ColorId);
}
