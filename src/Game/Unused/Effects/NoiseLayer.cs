namespace Mirevale.Unused.Effects;

public class NoiseLayer
{
    public float Frequency = 1;
    public float Amount = 0.5f;
    public OverlayMode OverlayMode;
}
