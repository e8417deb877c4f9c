namespace Mirevale.Effects.Shine;

/// <summary>A light that runs over the whole screen, and is seen on these sprites. Whatever else changes their look comes first.</summary>
[Order(1)]
public class ScreenSpaceShineSprite : Component
{
    readonly ShaderValues _values = new();
    readonly Shader _shader = Assets.Get<Shader>("FX/ScreenShine")!;

    public List<SpriteVisual> SpriteRends = [];

    /// <summary>How far the light has come: from 0 to 1 it is on the screen.</summary>
    public ValueSO<float>? PercentValue;
    public float ShineProgressMult = 1, ShineIntensity = 0.5f;

    /// <summary>As a share of the screen.</summary>
    public float ShineThickness = 0.5f;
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
