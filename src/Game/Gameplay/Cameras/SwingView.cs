namespace Mirevale.Gameplay.Cameras;

/// <summary>A view that stands still while the player is swinging. Shows the whole swing, with room to land on either side.</summary>
/// <param name="Anchor">The point the player is swinging from.</param>
/// <param name="Length">The distance from the anchor to the player's hands, in metres.</param>
public readonly record struct SwingView(Vector2 Anchor, float Length)
{
    const float MinSize = 10, MaxSize = 13;   // half the view height, in metres

    /// <summary>The margins above the anchor, below the hands (for the body and the buttons), and around the figure if the rope is too long for the view, in metres.</summary>
    const float MarginAbove = 2, MarginBelow = 6, MarginAround = 3;

    public (Vector2 Middle, float Size) Frame(Camera camera, Vector2 figure, float scale)
    {
        Vector2 reach = camera.View.Size / 2 / camera.Size;
        float needed = (MarginAbove + Length + MarginBelow) / 2, size = scale * Math.Clamp(needed, MinSize, MaxSize);
        Vector2 middle = Anchor + new Vector2(0, MarginAbove - MathF.Min(needed, size)), slack = size * reach - new Vector2(MarginAround);
        return (Vector2.Clamp(middle, figure - slack, figure + slack), size);
    }
}
