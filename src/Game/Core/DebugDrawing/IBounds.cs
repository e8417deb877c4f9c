namespace Mirevale.Core.DebugDrawing;

/// <summary>What the player can see the hit box of, once he has switched that on.</summary>
public interface IBounds
{
    Box GetBounds();
    Color GetBoundsColor();
}
