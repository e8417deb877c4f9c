namespace Mirevale.Core.DebugDrawing;

/// <summary>Hitbox colours: green for the player and anything helpful, red for anything dangerous.</summary>
public static class BoundsColors
{
    public static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0);
}
