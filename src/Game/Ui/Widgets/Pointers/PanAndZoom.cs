using Mirevale.Core.Pointer;

namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>Lets players move the camera with one or two fingers, the mouse wheel, the middle mouse button, or the left mouse button while holding Space.</summary>
[Order(UpdateOrder)]
public class PanAndZoom : Component
{
    const int UpdateOrder = 100;   // after anything else that moves the camera
    const float ZoomSpeed = 30;   // per second; each notch of the wheel takes about 0.1 seconds

    public float CameraMinSize = 3, CameraMaxSize = 25;   // half the view height, in metres
    public float mouseScrollSpeed = 1.2f;   // zoom factor per notch of the wheel
    public float maxDurationForTap = 0.4f,   // seconds, game time
        maxDistanceForTap = 40;   // pixels
    public bool PansByLeftButton;   // enable if the left button has no other use
    public Box? Bounds;   // the camera never shows anything outside this area

    readonly Dictionary<int, Vector2> _fingers = [];   // fingers on the scene and their positions in the previous frame
    Vector2 _lastPointerPosition, _zoomPixel;
    float? _targetSize;
    bool _isPanning;
    double _pressTime;
    Camera? _camera;

    public SceneObject? Handles;   // UI elements that are part of the scene, so players can pan and zoom over them

    public event Action<Vector2>? onTap;   // position in pixels
    public event Action<Vector2>? onSwipe;   // movement since the previous frame, in pixels

    /// <summary>Raised with the previous and the current distance between the fingers. The mouse wheel passes 1 and a zoom factor.</summary>
    public event Action<float, float>? onPinch;

    static Vector2 PointerPosition => Input.Pointer.Position;

    bool IsPointerOverScene => !Input.Pointer.IsOverUi || Handles != null && MInput.RaycastAll(PointerPosition) is [var hit, ..] && hit.Object.IsPartOf(Handles);

    /// <summary>Moves the camera. Call this in every frame in which the player is allowed to move it.</summary>
    public void Tick(Camera camera)
    {
        _camera = camera;
        PanByMouse(camera);
        MoveByFingers(camera);
        Zoom(camera);
        _lastPointerPosition = PointerPosition;
    }

    /// <summary>Stops the current gesture, e.g. because a tool needs the pointer.</summary>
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
        Vector2 extent = new(camera.Size * camera.Aspect, camera.Size);
        camera.Object.Position = Vector2.Clamp(camera.Object.Position, bounds.Low + extent, bounds.High - extent);
    }

    void PanByMouse(Camera camera)
    {
        bool isHeld = Input.MouseHeld(2) || Input.Held(Key.Space) && Input.MouseHeld(0) && !_fingers.ContainsKey(0);
        if (isHeld && _isPanning)
            Pan(camera, _lastPointerPosition, PointerPosition);
        _isPanning = isHeld && (_isPanning || IsPointerOverScene);
    }

    void MoveByFingers(Camera camera)
    {
        foreach (Touch touch in Input.Touches)
            if ((touch.Finger > 0 || PansByLeftButton) && touch.Phase == TouchPhase.Began && !MInput.IsPointerOverUIObject(touch.Position))
                Press(touch);
        (Vector2 middle, float extent) = MeasureFingers();
        foreach (Touch touch in Input.Touches)
            if (_fingers.ContainsKey(touch.Finger))
                _fingers[touch.Finger] = touch.Position;
        (Vector2 nextMiddle, float nextExtent) = MeasureFingers();
        Pan(camera, middle, nextMiddle);
        if (_fingers.Count == 2 && extent > 0 && nextExtent > 0 && nextExtent != extent)
        {
            onPinch?.Invoke(extent, nextExtent);
            ZoomTo(camera, camera.Size * extent / nextExtent, nextMiddle);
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

    (Vector2 Middle, float Extent) MeasureFingers() => _fingers.Values.ToArray() switch
    {
        [] => default,
        [var only] => (only, 0),
        [var first, var second, ..] => ((first + second) / 2, Vector2.Distance(first, second)),
    };

    void Zoom(Camera camera)
    {
        if (Input.Pointer is { Wheel: not 0 and var notches } && IsPointerOverScene)
        {
            onPinch?.Invoke(1, MathF.Pow(mouseScrollSpeed, notches));
            _targetSize = Math.Clamp((_targetSize ?? camera.Size) * MathF.Pow(mouseScrollSpeed, -notches), CameraMinSize, MaxSizeFor(camera));
            _zoomPixel = PointerPosition;
        }
        if (_targetSize is not { } targetSize)
            return;
        bool isDone = MathF.Abs(targetSize / camera.Size - 1) < 0.001f;
        ZoomTo(camera, isDone ? targetSize : float.Lerp(camera.Size, targetSize, 1 - MathF.Exp(-ZoomSpeed * Clock.RealDelta)), _zoomPixel);
        if (isDone)
            _targetSize = null;
    }

    /// <summary>Zooms without moving the point of the scene under this pixel.</summary>
    void ZoomTo(Camera camera, float size, Vector2 pixel)
    {
        Vector2 fixedPoint = camera.ToWorld(pixel);
        camera.Size = Math.Clamp(size, CameraMinSize, MaxSizeFor(camera));
        camera.Object.Position += fixedPoint - camera.ToWorld(pixel);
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
