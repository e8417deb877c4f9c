namespace Mirevale.Unused.Pointer;

/// <summary>Tells swipes and long presses of the first finger, or of the mouse.</summary>
public class SwipeInput : Component
{
    const float EighthTurn = 45;

    /// <summary>In pixels.</summary>
    public float minSwipeLength = 100;

    /// <summary>In seconds.</summary>
    public float longPressDuration = 0.5f;

    SwipeAction _current;

    public event Action<SwipeAction>? onSwipe;

    /// <summary>Once for each press, while it lasts.</summary>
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
                    TellLongPress();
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
        _current.direction = DirectionOf(_current.rawDirection);
        _current.distance = _current.rawDirection.Length();
        _current.longestDistance = MathF.Max(_current.longestDistance, _current.distance);
    }

    void TellLongPress()
    {
        _current.longPress = true;
        onLongPress?.Invoke(_current with { direction = SwipeDirection.None });
    }

    /// <summary>The eight follow each other clockwise. No way at all is up.</summary>
    static SwipeDirection DirectionOf(Vector2 way)
    {
        float fromUp = way == default ? 0 : 90 - Geometry.AngleOf(way);
        return SwipeDirection.Up + (int)((fromUp + 360 + EighthTurn / 2) / EighthTurn) % 8;
    }
}
