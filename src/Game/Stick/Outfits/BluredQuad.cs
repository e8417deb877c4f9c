namespace Mirevale.Stick.Outfits;

/// <summary>Makes the pixelated censor squares on a figure flicker.</summary>
public class BluredQuad : Component
{
    const float FlipInterval = 0.15f;   // seconds

    protected override void OnFrame()
    {
        int flipIndex = (int)(Clock.Now / FlipInterval);
        (Object.Flipped, Object.LocalAngle) = (flipIndex % 2 == 0, flipIndex % 4 < 2 ? 0 : 180);
    }
}
