using Mirevale.Core.Pointer;

namespace Mirevale.Menus.Campaign.View;

/// <summary>Lets the player pull the map sideways, by a finger, the wheel or keys. It glides on, and comes back from beyond the edge.</summary>
public class CampaignMapCamera : Component
{
    /// <summary>Metres a frame, below which it stands.</summary>
    const float MinVelocity = 0.01f;

    /// <summary>How much harder it is pulled back with every second beyond the edge.</summary>
    const float ClampSpeedGrowth = 6;

    /// <summary>Metres a second, and metres for a notch of the wheel.</summary>
    const float KeySpeed = 16, WheelStep = 3;

    /// <summary>It keeps pace with the traveller, or he would be out of the picture for a moment.</summary>
    const float GlideTime = CampaignTraveller.WalkTime;

    /// <summary>The share of its speed that it keeps when it is let go, and that it has left after each step of the physics.</summary>
    public float ScrollInertia = 0.5f, SlowdownKoeff = 0.97f;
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

    /// <summary>Lets go of the map.</summary>
    public void Enable(bool show)
    {
        (_isMoving, _ignoresHeldKeys) = (false, true);
        Tween.Stop(this);
    }

    /// <summary>Until the player takes hold of the map.</summary>
    public void GlideTo(float x)
    {
        Box area = ShrinkedCameraArea(Camera.Aspect);
        _velocity = default;
        Tween.Stop(this);
        Tween.Value(this, ClampX(CameraPosition.X, area), ClampX(x, area), GlideTime, at => CameraPosition = CameraPosition with { X = at }).With(Ease.InOutSine).InRealTime();
    }

    public void Tick()
    {
        Vector2 cursor = Input.Pointer.Position;
        bool isCovered = ScreenManager.inst.IsSceneCovered;
        if (Input.Pointer.Pressed && !isCovered && CanGrabAt(cursor))
            StartDrag(cursor);
        Box area = ShrinkedCameraArea(Camera.Aspect);
        if (_lastAspect != Camera.Aspect)   // easing back would show the void beside the map after every resize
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

    /// <summary>Where its middle can be without showing what lies beyond the map.</summary>
    Box ShrinkedCameraArea(float widthHeightScreenRatio)
    {
        Box bounds = _map.WorldBounds;
        Vector2 half = new Vector2(widthHeightScreenRatio, 1) * Camera.Size;
        return new(bounds.Low + half, bounds.High - half);
    }

    /// <summary>Of a map that is narrower than the window its left edge is shown.</summary>
    static float ClampX(float x, Box area) => Math.Max(Math.Min(x, area.High.X), area.Low.X);

    /// <summary>Signs may be pulled as well as the land, what lies over the map not.</summary>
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

    /// <summary>A key that he still holds from the level pulls nothing. In free play the keys choose a level.</summary>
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
