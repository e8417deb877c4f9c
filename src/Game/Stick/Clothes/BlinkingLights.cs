namespace Mirevale.Stick.Clothes;

/// <summary>Lamps on a piece of clothing, a picture of their own: they fade in and out, no two pieces at once.</summary>
public class BlinkingLights : Component
{
    /// <summary>In game seconds.</summary>
    const float Period = 1.6f;

    /// <summary>Under them. What darkens the clothes, such as soot, darkens the lamps.</summary>
    public SpriteVisual Clothes;
    public SpriteVisual Lamps;

    /// <summary>How far it is ahead of others, as a share of the period.</summary>
    public float Lead;

    protected override void OnLateFrame() =>
        Lamps.Color = Clothes.Color.Faded(SUtils.GetProgress((float)(Clock.Now / Period + Lead) * MathF.Tau));
}
