namespace Engine;

public enum CanvasKind
{
    /// <summary>Covers the whole window, in front of all cameras. Its world units are pixels.</summary>
    Screen,
    /// <summary>Placed in the world, where cameras render it.</summary>
    World,
}
