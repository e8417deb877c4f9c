namespace Mirevale.Unused.Pointer;

/// <summary>A swipe or long press. Positions and distances are in pixels, times in seconds (game time).</summary>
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
    public float distance;   // from the start to the current position
    public float longestDistance;   // the farthest the pointer has been from the start
}
