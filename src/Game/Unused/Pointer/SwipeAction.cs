namespace Mirevale.Unused.Pointer;

/// <summary>What a finger has done since it came down. Places and lengths in pixels, times in seconds of the game.</summary>
public struct SwipeAction
{
    public SwipeDirection direction;
    public Vector2 rawDirection;
    public Vector2 startPosition;
    public Vector2 endPosition;
    public double startTime;
    public double endTime;
    public float duration;
    public bool longPress;

    /// <summary>Of its place from where it began: now, and at its farthest.</summary>
    public float distance;
    public float longestDistance;
}
