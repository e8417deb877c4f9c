namespace Mirevale.Gameplay.View;

/// <summary>Stands still while somebody swings, so that he is what moves. All of his way is in it, and room to come down on both sides.</summary>
/// <param name="Anchor">What he hangs on.</param>
/// <param name="Length">So far below it.</param>
public readonly record struct SwingView(Vector2 Anchor, float Length)
{
    /// <summary>Half the least and the greatest height.</summary>
    const float MinSize = 10, MaxSize = 13;

    /// <summary>Above the anchor; below his hands, where his body and the buttons are; and on all sides of him if the rope is too long for the view.</summary>
    const float MarginAbove = 2, MarginBelow = 6, MarginAround = 3;

    public (Vector2 Middle, float Size) Frame(Camera camera, Vector2 figure, float scale)
    {
        Vector2 reach = camera.View.Size / 2 / camera.Size;
        float needed = (MarginAbove + Length + MarginBelow) / 2, size = scale * Math.Clamp(needed, MinSize, MaxSize);
        Vector2 middle = Anchor + new Vector2(0, MarginAbove - MathF.Min(needed, size)), slack = size * reach - new Vector2(MarginAround);
        return (Vector2.Clamp(middle, figure - slack, figure + slack), size);
    }
}
