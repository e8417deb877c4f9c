namespace Mirevale.Unused.Effects;

/// <summary>Randomly changes a sprite's opacity, like a flame or a faulty lamp.</summary>
public class SpriteFlicker : Component
{
    const float NoiseLayerSpacing = 1000;

    public NoiseLayer[] NoiseLayers = [];
    public float BaseOpacity = 1;

    SpriteVisual _spriteRenderer;
    float _noiseOffset;

    protected override void OnCreated()
    {
        _spriteRenderer = Get<SpriteVisual>()!;
        _noiseOffset = GameRandom.Between(0, 10000);
    }

    protected override void OnFrame()
    {
        float opacity = BaseOpacity;
        for (int i = 0; i < NoiseLayers.Length; i++)
            opacity = Overlay(opacity, NoiseLayers[i], i * NoiseLayerSpacing);
        _spriteRenderer.Color = _spriteRenderer.Color with { A = Math.Clamp(opacity, 0, 1) };
    }

    float Overlay(float opacity, NoiseLayer layer, float row)
    {
        float noise = Noise.Sample(_noiseOffset + (float)Clock.Now * layer.Frequency, row) * layer.Amount;
        return layer.OverlayMode switch
        {
            OverlayMode.Add => opacity + noise,
            OverlayMode.Multiply => opacity * (noise + 1),
            OverlayMode.Max => Math.Max(opacity, noise),
            _ => Math.Min(opacity, noise),
        };
    }
}
