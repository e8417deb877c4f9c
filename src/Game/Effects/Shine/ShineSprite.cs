namespace Mirevale.Effects.Shine;

/// <summary>A light that runs over a sprite when somebody moves it.</summary>
public class ShineSprite : Component
{
    public SpriteVisual SpriteRend;
    public float ShineIntensity = 0.5f;

    /// <summary>As a share of the sprite.</summary>
    public float ShineThickness = 0.5f;
    public Texture ShineGradientTexture;

    float _shinePercent;

    /// <summary>How far the light has come: at 0 and 1 it isn't seen.</summary>
    public void SetPercent(float p) => _shinePercent = p;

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
