namespace Mirevale.Effects;

/// <summary>A stain that pops up, stays for a while and fades.</summary>
public class Decal : PoolObject
{
    /// <summary>Of its full size.</summary>
    const float InitialScale = 0.8f;

    ShaderValues? _block;
    Color _startColor;

    /// <summary>One of them is seen.</summary>
    public Sprite[] sprites = [];
    public SpriteVisual spriteRend;

    /// <summary>From and to, in seconds.</summary>
    public Vector2 timeoutMinMax, fadeTimeMinMax;
    public float scaleInTime = 0.35f;
    public Curve scaleInCurve = new(new(0, 0), new(1, 1));

    /// <summary>Whether its colours are changed: hue in degrees, factors for saturation and value, and how much of it is seen.</summary>
    public bool UseEffects;
    public Vector4 EffectValueHSV;

    /// <summary>It stands in its place, and its life begins.</summary>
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
        for (float t = 0; t < 1;)
        {
            t += Clock.Delta / scaleInTime;
            Object.Scale = fullScale * float.Lerp(InitialScale, 1, Math.Clamp(scaleInCurve.At(t), 0, 1));
            yield return After.Frame;
        }
        yield return After.Seconds(MRandom.Range(timeoutMinMax));
        float fadeTime = MRandom.Range(fadeTimeMinMax);
        for (float u = 0; u < 1;)
        {
            u += Clock.Delta / fadeTime;
            spriteRend.Color = _startColor.Faded(1 - Math.Min(u, 1));
            yield return After.Frame;
        }
        Push();
    }
}
