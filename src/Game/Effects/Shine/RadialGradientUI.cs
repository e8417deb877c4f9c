namespace Mirevale.Effects.Shine;

/// <summary>Fills an image that has no sprite with a radial gradient.</summary>
public class RadialGradientUI : RadialGradientBase
{
    public Image Image;

    protected override void OnApplyGradient(Shader shader, ShaderValues data) => (Image.Shader, Image.Values) = (shader, data);
}
