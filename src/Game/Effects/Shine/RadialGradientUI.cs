namespace Mirevale.Effects.Shine;

/// <summary>Paints an image that has no sprite of its own with a radial gradient.</summary>
public class RadialGradientUI : RadialGradientBase
{
    public Image Image;

    protected override void OnApplyGradient(Shader shader, ShaderValues data) => (Image.Shader, Image.Values) = (shader, data);
}
