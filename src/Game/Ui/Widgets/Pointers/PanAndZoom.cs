using Mirevale.Core.Pointer;

namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>Moves a camera by hand: one finger pans and two zoom; the wheel zooms to the mouse, whose middle button pans, as the left one does together with Space.</summary>
public class PanAndZoom : Component
{
    /// <summary>Of the way to the wanted size, in a second; so that a notch takes about a tenth of one.</summary>
    const float ZoomPace = 30;

    /// <summary>Half the height of the closest and the widest view.</summary>
    public float CameraMinSize = 3, CameraMaxSize = 25;

    /// <summary>By one notch of the wheel.</summary>
    public float mouseScrollSpeed = 1.2f;

    /// <summary>Those that came down on the world, and where they were in the last frame.</summary>
    readonly Dictionary<int, Vector2> _fingers = [];
    Vector2 _lastPointer, _zoomedTo;
    float? _wantedSize;
    bool _isPanning;

    /// <summary>What lies on the world itself, such as handles, and doesn't cover it.</summary>
    public SceneObject? Handles;

    static Vector2 Pointer => Input.Pointer.Position;

    bool IsOverWorld => !Input.Pointer.IsOverUi || Handles != null && MInput.RaycastAll(Pointer) is [var hit, ..] && hit.Object.IsInside(Handles);

    /// <summary>To be called in every frame in which the view may move.</summary>
    public void Tick(Camera camera)
    {
        PanByMouse(camera);
        MoveByFingers(camera);
        Zoom(camera);
        _lastPointer = Pointer;
    }

    /// <summary>A tool has the pointer from here on.</summary>
    public void LetGo()
    {
        _fingers.Clear();
        _isPanning = false;
    }

    void PanByMouse(Camera camera)
    {
        bool isHeld = Input.MouseHeld(2) || Input.Held(Key.Space) && Input.MouseHeld(0);
        if (isHeld && _isPanning)
            Pan(camera, _lastPointer, Pointer);
        _isPanning = isHeld && (_isPanning || IsOverWorld);
    }

    void MoveByFingers(Camera camera)
    {
        foreach (Touch touch in Input.Touches)
            if (touch.Finger > 0 && touch.Phase == TouchPhase.Began && !MInput.IsPointerOverUIObject(touch.Position))
                _fingers.Add(touch.Finger, touch.Position);
        (Vector2 middle, float reach) = Spread();
        foreach (Touch touch in Input.Touches)
            if (_fingers.ContainsKey(touch.Finger))
                _fingers[touch.Finger] = touch.Position;
        (Vector2 nextMiddle, float nextReach) = Spread();
        if (_fingers.Count > 0)
            Pan(camera, middle, nextMiddle);
        if (_fingers.Count == 2 && reach > 0 && nextReach > 0)
            ZoomTo(camera, camera.Size * reach / nextReach, nextMiddle);
        foreach (Touch touch in Input.Touches)
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
                _fingers.Remove(touch.Finger);
    }

    (Vector2 Middle, float Reach) Spread() => _fingers.Values.ToArray() switch
    {
        [] => default,
        [var only] => (only, 0),
        [var one, var other, ..] => ((one + other) / 2, Vector2.Distance(one, other)),
    };

    void Zoom(Camera camera)
    {
        if (Input.Pointer is { Wheel: not 0 and var notches } && IsOverWorld)
        {
            _wantedSize = Math.Clamp((_wantedSize ?? camera.Size) * MathF.Pow(mouseScrollSpeed, -notches), CameraMinSize, CameraMaxSize);
            _zoomedTo = Pointer;
        }
        if (_wantedSize is not { } wanted)
            return;
        bool isThere = MathF.Abs(wanted / camera.Size - 1) < 0.001f;
        ZoomTo(camera, isThere ? wanted : float.Lerp(camera.Size, wanted, 1 - MathF.Exp(-ZoomPace * Clock.RealDelta)), _zoomedTo);
        if (isThere)
            _wantedSize = null;
    }

    /// <summary>The point of the world that lies under this pixel stays there.</summary>
    void ZoomTo(Camera camera, float size, Vector2 pixel)
    {
        Vector2 before = camera.ToWorld(pixel);
        camera.Size = Math.Clamp(size, CameraMinSize, CameraMaxSize);
        camera.Object.Position += before - camera.ToWorld(pixel);
    }

    static void Pan(Camera camera, Vector2 from, Vector2 to) => camera.Object.Position += camera.ToWorld(from) - camera.ToWorld(to);
}
