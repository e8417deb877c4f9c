namespace Mirevale.Effects.Shine;

/// <summary>Of an image without a picture.</summary>
public class RadialGradientUI : RadialGradientBase
{
    public Image Image;

    protected override void OnApplyGradient(Shader shader, ShaderValues data) => (Image.Shader, Image.Values) = (shader, data);
}
