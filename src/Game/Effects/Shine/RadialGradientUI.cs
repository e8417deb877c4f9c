namespace Mirevale.Effects.Shine;

/// <summary>Fills an image with a radial gradient. The image mustn't have a sprite.</summary>
public class RadialGradientUI : RadialGradientBase
{
    public Image Image;

    protected override void OnApplyGradient(Shader shader, ShaderValues data) => (Image.Shader, Image.Values) = (shader, data);
}
