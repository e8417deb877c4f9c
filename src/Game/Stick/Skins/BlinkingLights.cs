namespace Mirevale.Stick.Skins;

/// <summary>Lamps on a piece of clothing, a picture of their own: they fade in and out, no two pieces at once.</summary>
public class BlinkingLights : Component
{
    /// <summary>In game seconds.</summary>
    const float Period = 1.6f;

    /// <summary>Of the clothes under them, which soot darkens.</summary>
    public SpriteVisual Clothes;
    public SpriteVisual Lamps;

    protected override void OnLateFrame() =>
        Lamps.Color = Clothes.Color.Faded(SUtils.GetProgress((float)(Clock.Now / Period + Object.Id % 3 / 3f) * MathF.Tau));
}
