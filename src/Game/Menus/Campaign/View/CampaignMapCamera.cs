using Mirevale.Core.Pointer;

namespace Mirevale.Menus.Campaign.View;

/// <summary>Scrolls the map sideways when the player drags it, turns the mouse wheel or presses a key. The map keeps gliding after a drag and springs back at its edges.</summary>
public class CampaignMapCamera : Component
{
    const float MinVelocity = 0.01f;   // metres per frame; slower than this counts as standing still
    const float ClampSpeedGrowth = 6;   // per second; the longer the view is past the edge, the harder it's pulled back
    const float KeySpeed = 16,   // m/s
        WheelStep = 3;   // metres per notch
    const float GlideTime = CampaignTraveller.WalkTime;   // as long as the traveller's walk, so the figure stays in view

    public float ScrollInertia = 0.5f,   // fraction of its speed the map keeps when the player lets go
        SlowdownKoeff = 0.97f;   // fraction of its speed the map keeps after each physics step
    public float BoundsClampSpeed = 10;
    public Camera Camera;
    public CampaignWorldUI Signs;

    CampaignMap _map;
    bool _isMoving, _ignoresHeldKeys;
    Vector2 _startCursorPosition, _startCameraPosition, _lastFrameCameraPosition, _velocity;
    float _clampSpeedModifier = 1, _lastAspect;

    public float LockYPosition => _map.WorldBounds.Center.Y;

    Vector2 CameraPosition { get => Object.Position; set => Object.Position = value; }

    public void Init(CampaignMap map)
    {
        _map = map;
        Box area = ShrinkedCameraArea(Camera.Aspect);
        Teleport(new(area.Low.X, area.Center.Y));
    }

    public void Teleport(Vector2 position)
    {
        CameraPosition = _lastFrameCameraPosition = position;
        _velocity = default;
    }

    /// <summary>Stops all scrolling when the map appears or disappears. Keys that are already held don't scroll until the player presses them again.</summary>
    public void Enable(bool show)
    {
        (_isMoving, _ignoresHeldKeys) = (false, true);
        Tween.Stop(this);
    }

    /// <summary>Pans smoothly to a position, unless the player scrolls the map in the meantime.</summary>
    public void GlideTo(float x)
    {
        Box area = ShrinkedCameraArea(Camera.Aspect);
        _velocity = default;
        Tween.Stop(this);
        Tween.Value(this, ClampX(CameraPosition.X, area), ClampX(x, area), GlideTime, currentX => CameraPosition = CameraPosition with { X = currentX }).With(Ease.InOutSine).InRealTime();
    }

    public void Tick()
    {
        Vector2 cursor = Input.Pointer.Position;
        bool isCovered = ScreenManager.inst.IsSceneCovered;
        if (Input.Pointer.Pressed && !isCovered && CanGrabAt(cursor))
            StartDrag(cursor);
        Box area = ShrinkedCameraArea(Camera.Aspect);
        if (_lastAspect != Camera.Aspect)   // jump, because easing back would show the void beside the map after every resize
            (_lastAspect, CameraPosition) = (Camera.Aspect, CameraPosition with { X = ClampX(CameraPosition.X, area) });
        if (ClampX(CameraPosition.X, area) != CameraPosition.X)
            _clampSpeedModifier += Clock.RealDelta * ClampSpeedGrowth;
        if (_isMoving)
            Drag(cursor);
        else if (!isCovered)
            ScrollByInput();
        if (_velocity.Length() > MinVelocity)
            CameraPosition += _velocity * ScrollInertia;
        float fraction = Math.Clamp(_clampSpeedModifier * BoundsClampSpeed * Clock.RealDelta, 0, 1);
        CameraPosition = _lastFrameCameraPosition = new(float.Lerp(CameraPosition.X, ClampX(CameraPosition.X, area), fraction), LockYPosition);
    }

    protected override void OnFixedStep() => _velocity *= SlowdownKoeff;

    /// <summary>Returns the area the camera's centre can move in without showing anything beyond the map.</summary>
    Box ShrinkedCameraArea(float aspect)
    {
        Box bounds = _map.WorldBounds;
        Vector2 halfView = new Vector2(aspect, 1) * Camera.Size;
        return new(bounds.Low + halfView, bounds.High - halfView);
    }

    /// <summary>Clamps <paramref name="x"/> to the area. If the map is narrower than the window, aligns their left edges.</summary>
    static float ClampX(float x, Box area) => Math.Max(Math.Min(x, area.High.X), area.Low.X);

    /// <summary>Returns whether a drag can start here. The landscape and its signs can be dragged, but not the UI on top of them.</summary>
    bool CanGrabAt(Vector2 cursor)
    {
        foreach (UiHit hit in MInput.RaycastAll(cursor))
            if (hit.Canvas != Signs.Canvas)
                return false;
        return true;
    }

    void StartDrag(Vector2 cursor)
    {
        Tween.Stop(this);
        (_isMoving, _startCameraPosition, _startCursorPosition, _clampSpeedModifier) = (true, CameraPosition, cursor, 1);
    }

    void Drag(Vector2 cursor)
    {
        CameraPosition = _startCameraPosition - (Camera.ToWorld(cursor) - Camera.ToWorld(_startCursorPosition));
        _velocity = default;
        if (!Input.Pointer.Held)
            (_isMoving, _velocity) = (false, CameraPosition - _lastFrameCameraPosition);
    }

    /// <summary>Scrolls with the keys or the mouse wheel. Ignores keys still held from the level. In free play, keys select a level instead.</summary>
    void ScrollByInput()
    {
        float direction = _map.CampaignView.CampaignData!.Completed ? 0 : (InputSystem.GetKey(InputAction.Right) ? 1 : 0) - (InputSystem.GetKey(InputAction.Left) ? 1 : 0);
        _ignoresHeldKeys &= direction != 0;
        float step = (_ignoresHeldKeys ? 0 : direction) * KeySpeed * Clock.RealDelta - Input.Pointer.Wheel * WheelStep;
        if (step == 0)
            return;
        Tween.Stop(this);
        CameraPosition += new Vector2(step, 0);
    }
}
