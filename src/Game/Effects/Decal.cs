namespace Mirevale.Effects;

/// <summary>A stain that stays for a while and then fades.</summary>
public class Decal : PoolObject
{
    const float InitialScale = 0.8f;   // fraction of the full scale

    ShaderValues? _block;
    Color _startColor;

    public Sprite[] sprites = [];   // one is picked at random
    public SpriteVisual spriteRend;
    public Vector2 timeoutMinMax, fadeTimeMinMax;   // minimum and maximum, in seconds
    public float scaleInTime = 0.35f;   // seconds
    public Curve scaleInCurve = new(new(0, 0), new(1, 1));

    /// <summary>Whether to adjust the sprite's colours by <see cref="EffectValueHSV"/>.</summary>
    public bool UseEffects;
    public Vector4 EffectValueHSV;   // hue shift in degrees, factors for saturation and value, strength of the effect

    /// <summary>Starts the animation. Call this after setting the position and scale.</summary>
    public void Init()
    {
        Object.Angle = MRandom.Range(0, 360f);
        spriteRend.Sprite = MRandom.GetRandom(sprites);
        if (UseEffects)
            ApplyEffects();
        Run(Animate());
    }

    public void ApplyEffects()
    {
        spriteRend.Values = _block ??= new();
        _block.Set("_HSV", EffectValueHSV);
    }

    public override void OnPush()
    {
        spriteRend.Color = _startColor;
        base.OnPush();
    }

    protected override void OnCreated() => _startColor = spriteRend.Color;

    IEnumerator<After> Animate()
    {
        Vector2 fullScale = Object.Scale;
        for (float progress = 0; progress < 1;)
        {
            progress += Clock.Delta / scaleInTime;
            Object.Scale = fullScale * float.Lerp(InitialScale, 1, Math.Clamp(scaleInCurve.Evaluate(progress), 0, 1));
            yield return After.Frame;
        }
        yield return After.Seconds(MRandom.Range(timeoutMinMax));
        float fadeTime = MRandom.Range(fadeTimeMinMax);
        for (float fadeProgress = 0; fadeProgress < 1;)
        {
            fadeProgress += Clock.Delta / fadeTime;
            spriteRend.Color = _startColor.Faded(1 - Math.Min(fadeProgress, 1));
            yield return After.Frame;
        }
        Push();
    }
}
