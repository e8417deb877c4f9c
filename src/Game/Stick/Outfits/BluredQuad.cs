namespace Mirevale.Stick.Outfits;

/// <summary>Coarse squares, as television lays them over what it doesn't show: they never keep still.</summary>
public class BluredQuad : Component
{
    /// <summary>In game seconds.</summary>
    const float FlipInterval = 0.15f;

    protected override void OnFrame()
    {
        int look = (int)(Clock.Now / FlipInterval);
        (Object.Flipped, Object.LocalAngle) = (look % 2 == 0, look % 4 < 2 ? 0 : 180);
    }
}
