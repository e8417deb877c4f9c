namespace Mirevale.Core.DebugDrawing;

/// <summary>Green is the player and what helps him, red what can hurt him.</summary>
public static class BoundsColors
{
    public static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0);
}
