namespace Mirevale.Gameplay.Cameras;

/// <summary>A fixed view for a swinging player. Shows the whole swing, with room to land on either side.</summary>
/// <param name="Anchor">The point the player is swinging from.</param>
/// <param name="Length">The distance from the anchor to the player's hands, in metres.</param>
public readonly record struct SwingView(Vector2 Anchor, float Length)
{
    const float MinSize = 10, MaxSize = 13;   // half the view height, in metres

    const float MarginAbove = 2,   // metres above the anchor
        MarginBelow = 6,   // metres below the hands, for the body and the buttons
        MarginAround = 3;   // metres around the figure, if the rope is too long for the view

    public (Vector2 Middle, float Size) GetView(Camera camera, Vector2 figurePosition, float scale)
    {
        Vector2 halfView = camera.View.Size / 2 / camera.Size;
        float neededSize = (MarginAbove + Length + MarginBelow) / 2, size = scale * Math.Clamp(neededSize, MinSize, MaxSize);
        Vector2 middle = Anchor + new Vector2(0, MarginAbove - MathF.Min(neededSize, size)), maxOffset = size * halfView - new Vector2(MarginAround);
        return (Vector2.Clamp(middle, figurePosition - maxOffset, figurePosition + maxOffset), size);
    }
}
