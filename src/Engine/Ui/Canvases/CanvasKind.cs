namespace Engine;

public enum CanvasKind
{
    /// <summary>Over the whole window, after all cameras. World units are pixels there.</summary>
    Screen,
    /// <summary>Among the visuals, as large as its rectangle, seen and pressed through a camera.</summary>
    World,
}
