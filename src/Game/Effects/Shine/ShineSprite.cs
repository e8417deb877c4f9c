namespace Mirevale.Effects.Shine;

/// <summary>A shine on a sprite. Call <see cref="SetPercent"/> to move it.</summary>
public class ShineSprite : Component
{
    public SpriteVisual SpriteRend;
    public float ShineIntensity = 0.5f;
    public float ShineThickness = 0.5f;   // fraction of the sprite
    public Texture ShineGradientTexture;

    float _shinePercent;

    /// <summary>Sets the shine's position, from 0 to 1. It's invisible at both ends.</summary>
    public void SetPercent(float percent) => _shinePercent = percent;

    protected override void OnCreated()
    {
        SpriteRend.Shader = Assets.Get<Shader>("FX/Shine");
        SpriteRend.Values = new();
    }

    protected override void OnLateFrame()
    {
        ShaderValues values = SpriteRend.Values!;
        values.Set("_Area", SpriteRend.Sprite!.Area);
        values.Set("_ShinePercent", _shinePercent);
        values.Set("_ShineIntensity", ShineIntensity);
        values.Set("_ShineThickness", ShineThickness);
        values.Set("_ShineGradientTex", ShineGradientTexture);
    }
}
