namespace Mirevale.Unused.Pointer;

/// <summary>Detects swipes and long presses by the first finger or the mouse.</summary>
public class SwipeInput : Component
{
    const float SectorAngle = 45;   // degrees

    public float minSwipeLength = 100;   // pixels
    public float longPressDuration = 0.5f;   // seconds

    SwipeAction _current;

    public event Action<SwipeAction>? onSwipe;

    /// <summary>Raised once for each long press, while it's still being held.</summary>
    public event Action<SwipeAction>? onLongPress;

    protected override void OnFrame()
    {
        if (Input.Touches is not [var touch, ..])
            return;
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                Begin(touch.Position);
                break;
            case TouchPhase.Moved or TouchPhase.Still:
                Refresh(touch.Position);
                if (!_current.longPress && _current.duration > longPressDuration && _current.longestDistance < minSwipeLength)
                    RaiseLongPress();
                break;
            case TouchPhase.Ended:
                Refresh(touch.Position);
                if (_current.distance >= minSwipeLength && !_current.longPress)
                    onSwipe?.Invoke(_current);
                break;
        }
    }

    void Begin(Vector2 position) =>
        _current = new() { startPosition = position, endPosition = position, startTime = Clock.Now, endTime = Clock.Now };

    void Refresh(Vector2 position)
    {
        _current.endPosition = position;
        _current.endTime = Clock.Now;
        _current.duration = (float)(_current.endTime - _current.startTime);
        _current.rawDirection = position - _current.startPosition;
        _current.direction = GetDirection(_current.rawDirection);
        _current.distance = _current.rawDirection.Length();
        _current.longestDistance = MathF.Max(_current.longestDistance, _current.distance);
    }

    void RaiseLongPress()
    {
        _current.longPress = true;
        onLongPress?.Invoke(_current with { direction = SwipeDirection.None });
    }

    /// <summary>Returns the closest of the eight directions, or up if there was no movement.</summary>
    static SwipeDirection GetDirection(Vector2 vector)
    {
        float angleFromUp = vector == default ? 0 : 90 - Geometry.AngleOf(vector);
        return SwipeDirection.Up + (int)((angleFromUp + 360 + SectorAngle / 2) / SectorAngle) % 8;
    }
}
