namespace Mirevale.Stick.Outfits;

/// <summary>Lamps on a piece of clothing, a picture of their own: they fade in and out, no two pieces at once.</summary>
public class BlinkingLights : Component
{
    /// <summary>In game seconds.</summary>
    const float Period = 1.6f;

    /// <summary>Under them. What darkens the clothes, such as soot, darkens the lamps.</summary>
    public SpriteVisual ClothesSprite;
    public SpriteVisual LightsSprite;

    /// <summary>How far it is ahead of others, as a share of the period.</summary>
    public float PhaseOffset;

    protected override void OnLateFrame() =>
        LightsSprite.Color = ClothesSprite.Color.Faded(SUtils.GetProgress((float)(Clock.Now / Period + PhaseOffset) * MathF.Tau));
}
