namespace Mirevale.Effects.Shine;

/// <summary>A shine that sweeps across the whole screen but is only visible on certain sprites. Skips sprites that already have a shader.</summary>
[Order(1)]
public class ScreenSpaceShineSprite : Component
{
    readonly ShaderValues _values = new();
    readonly Shader _shader = Assets.Get<Shader>("FX/ScreenShine")!;

    public List<SpriteVisual> SpriteRends = [];

    /// <summary>The shine's progress across the screen, from 0 to 1.</summary>
    public ValueSO<float>? PercentValue;
    public float ShineProgressMult = 1, ShineIntensity = 0.5f;
    public float ShineThickness = 0.5f;   // fraction of the screen
    public Texture ShineGradientTexture;

    protected override void OnLateFrame()
    {
        _values.Set("_ScreenShinePercent", (PercentValue?.Value ?? 0) * ShineProgressMult);
        _values.Set("_ScreenShineIntensity", ShineIntensity);
        _values.Set("_ScreenShineThickness", ShineThickness);
        _values.Set("_ScreenShineGradientTex", ShineGradientTexture);
        foreach (SpriteVisual sprite in SpriteRends)
            if (sprite.Shader == null)
                (sprite.Shader, sprite.Values) = (_shader, _values);
    }
}
