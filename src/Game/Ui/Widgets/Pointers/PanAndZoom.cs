using Mirevale.Core.Pointer;

namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>Moves a camera by hand: one finger pans and two zoom; the wheel zooms to the mouse, whose middle button pans, as the left one does together with Space.</summary>
[Order(UpdateOrder)]
public class PanAndZoom : Component
{
    /// <summary>Whatever leads the camera has done so by then.</summary>
    const int UpdateOrder = 100;

    /// <summary>Of the way to the wanted size, in a second; so that a notch takes about a tenth of one.</summary>
    const float ZoomSpeed = 30;

    /// <summary>Half the height of the closest and the widest view.</summary>
    public float CameraMinSize = 3, CameraMaxSize = 25;

    /// <summary>By one notch of the wheel.</summary>
    public float mouseScrollSpeed = 1.2f;

    /// <summary>A tap is no longer than this, in game seconds, and ends no further away, in pixels.</summary>
    public float maxDurationForTap = 0.4f, maxDistanceForTap = 40;

    /// <summary>The left button is a finger like any other: nothing here has to be chosen or pulled.</summary>
    public bool PansByLeftButton;

    /// <summary>Beyond it nothing is seen.</summary>
    public Box? Bounds;

    /// <summary>Those that came down on the world, and where they were in the last frame.</summary>
    readonly Dictionary<int, Vector2> _fingers = [];
    Vector2 _lastPointer, _zoomedTo;
    float? _targetSize;
    bool _isPanning;
    double _pressTime;
    Camera? _camera;

    /// <summary>What lies on the world itself, such as handles, and doesn't cover it.</summary>
    public SceneObject? Handles;

    /// <summary>Given the place, in pixels.</summary>
    public event Action<Vector2>? onTap;

    /// <summary>Given by how many pixels the view was pulled since the last frame.</summary>
    public event Action<Vector2>? onSwipe;

    /// <summary>Given the distance of the fingers before and now. A notch of the wheel is one, too.</summary>
    public event Action<float, float>? onPinch;

    static Vector2 Pointer => Input.Pointer.Position;

    bool IsOverWorld => !Input.Pointer.IsOverUi || Handles != null && MInput.RaycastAll(Pointer) is [var hit, ..] && hit.Object.IsPartOf(Handles);

    /// <summary>To be called in every frame in which the view may move.</summary>
    public void Tick(Camera camera)
    {
        _camera = camera;
        PanByMouse(camera);
        MoveByFingers(camera);
        Zoom(camera);
        _lastPointer = Pointer;
    }

    /// <summary>A tool has the pointer from here on.</summary>
    public void CancelGestures()
    {
        _fingers.Clear();
        _isPanning = false;
    }

    protected override void OnLateFrame()
    {
        if (Bounds is not { } bounds || _camera is not { } camera)
            return;
        camera.Size = Math.Min(camera.Size, MaxSizeFor(camera));
        Vector2 reach = new(camera.Size * camera.Aspect, camera.Size);
        camera.Object.Position = Vector2.Clamp(camera.Object.Position, bounds.Low + reach, bounds.High - reach);
    }

    void PanByMouse(Camera camera)
    {
        bool isHeld = Input.MouseHeld(2) || Input.Held(Key.Space) && Input.MouseHeld(0) && !_fingers.ContainsKey(0);
        if (isHeld && _isPanning)
            Pan(camera, _lastPointer, Pointer);
        _isPanning = isHeld && (_isPanning || IsOverWorld);
    }

    void MoveByFingers(Camera camera)
    {
        foreach (Touch touch in Input.Touches)
            if ((touch.Finger > 0 || PansByLeftButton) && touch.Phase == TouchPhase.Began && !MInput.IsPointerOverUIObject(touch.Position))
                Press(touch);
        (Vector2 middle, float reach) = MeasureFingers();
        foreach (Touch touch in Input.Touches)
            if (_fingers.ContainsKey(touch.Finger))
                _fingers[touch.Finger] = touch.Position;
        (Vector2 nextMiddle, float nextReach) = MeasureFingers();
        Pan(camera, middle, nextMiddle);
        if (_fingers.Count == 2 && reach > 0 && nextReach > 0 && nextReach != reach)
        {
            onPinch?.Invoke(reach, nextReach);
            ZoomTo(camera, camera.Size * reach / nextReach, nextMiddle);
        }
        foreach (Touch touch in Input.Touches)
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled && _fingers.Remove(touch.Finger) && _fingers.Count == 0)
                Release(touch);
    }

    void Press(Touch touch)
    {
        if (_fingers.Count == 0)
            _pressTime = Clock.Now;
        _fingers.Add(touch.Finger, touch.Position);
    }

    void Release(Touch touch)
    {
        if (touch.Phase == TouchPhase.Ended && Clock.Now <= _pressTime + maxDurationForTap && Vector2.Distance(touch.Start, touch.Position) <= maxDistanceForTap)
            onTap?.Invoke(touch.Position);
    }

    (Vector2 Middle, float Reach) MeasureFingers() => _fingers.Values.ToArray() switch
    {
        [] => default,
        [var only] => (only, 0),
        [var one, var other, ..] => ((one + other) / 2, Vector2.Distance(one, other)),
    };

    void Zoom(Camera camera)
    {
        if (Input.Pointer is { Wheel: not 0 and var notches } && IsOverWorld)
        {
            onPinch?.Invoke(1, MathF.Pow(mouseScrollSpeed, notches));
            _targetSize = Math.Clamp((_targetSize ?? camera.Size) * MathF.Pow(mouseScrollSpeed, -notches), CameraMinSize, MaxSizeFor(camera));
            _zoomedTo = Pointer;
        }
        if (_targetSize is not { } wanted)
            return;
        bool isThere = MathF.Abs(wanted / camera.Size - 1) < 0.001f;
        ZoomTo(camera, isThere ? wanted : float.Lerp(camera.Size, wanted, 1 - MathF.Exp(-ZoomSpeed * Clock.RealDelta)), _zoomedTo);
        if (isThere)
            _targetSize = null;
    }

    /// <summary>The point of the world that lies under this pixel stays there.</summary>
    void ZoomTo(Camera camera, float size, Vector2 pixel)
    {
        Vector2 before = camera.ToWorld(pixel);
        camera.Size = Math.Clamp(size, CameraMinSize, MaxSizeFor(camera));
        camera.Object.Position += before - camera.ToWorld(pixel);
    }

    float MaxSizeFor(Camera camera) => Bounds is { Size: var size } ? Math.Min(CameraMaxSize, Math.Min(size.Y, size.X / camera.Aspect) / 2) : CameraMaxSize;

    void Pan(Camera camera, Vector2 from, Vector2 to)
    {
        if (from == to)
            return;
        onSwipe?.Invoke(to - from);
        camera.Object.Position += camera.ToWorld(from) - camera.ToWorld(to);
    }
}
