namespace Mirevale.Stick.Outfits;

/// <summary>Fades the lights on a piece of clothing in and out.</summary>
public class BlinkingLights : Component
{
    const float Period = 1.6f;   // seconds

    /// <summary>The clothes beneath the lights. Anything that darkens the clothes, e.g. soot, also darkens the lights.</summary>
    public SpriteVisual ClothesSprite;
    public SpriteVisual LightsSprite;
    public float PhaseOffset;   // fraction of the period, so the lights don't all blink together

    protected override void OnLateFrame() =>
        LightsSprite.Color = ClothesSprite.Color.Faded(SUtils.GetProgress((float)(Clock.Now / Period + PhaseOffset) * MathF.Tau));
}
