using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Cheats;

namespace Mirevale.Gameplay.Cameras;

/// <summary>The camera for levels. Follows a target, and can temporarily show something else.</summary>
[Order(UpdateOrder)]
public partial class CameraFollow : Singleton<CameraFollow>
{
    const int UpdateOrder = 100;

    public const float defaultCamSize = 7;   // half the view height, in metres
    public const float actionCamSize = 3;   // for close-ups; half the view height, in metres

    public Camera cam;
    public SceneObject? startTarget;

    internal const float FeetOffset = 1;   // metres from the centre of a figure to its feet

    const float ButtonsHeight = 0.21f;   // fraction of the screen
    const float RestTolerance = 0.01f;   // metres

    /// <summary>The values <see cref="ResetCamera"/> restores.</summary>
    public Vector2 DefaultFollowOffset;
    public float DefaultCameraSize = defaultCamSize;

    /// <summary>The offset from the target, in world space.</summary>
    public Vector2 followOffset;

    /// <summary>Half the view height to ease towards, in metres.</summary>
    public float targetCamSize = defaultCamSize;

    /// <summary>A lower limit for the normal view size. Fixed views and temporary follows ignore it.</summary>
    public float MinCamSize;

    /// <summary>The view to hold while the target is swinging, or null.</summary>
    public SwingView? Swing
    {
        get;
        set
        {
            bool isNew = value.HasValue != field.HasValue;
            field = value;
            if (isNew)
                EaseFromCurrentView();
        }
    }

    /// <summary>Another point to keep in view if possible. Has to be set every frame.</summary>
    public Vector2? PointOfInterest;

    /// <summary>The direction the player is aiming or walking in, or zero. Has to be set every frame.</summary>
    public Vector2 AimDirection;

    /// <summary>Keeps the view still while the player is aiming at something. Has to be set every frame.</summary>
    public bool ShouldHoldStill;

    /// <summary>Keeps the camera at its initial X or Y position.</summary>
    public bool lockX;
    public bool lockY;

    /// <summary>How fast the camera closes in on its target: the fraction of the remaining distance per second.</summary>
    public float followSpeed = 7;

    /// <summary>If false, the camera jumps to its target instead of easing there.</summary>
    public bool useTimeDelta = true;

    /// <summary>Whether the camera moves at normal speed during slow motion.</summary>
    public bool IgnoresSlowMotion;

    readonly EngineLogger _log = new(nameof(CameraFollow));
    AutoFraming _framing = new();
    GroundFraming _ground = new();
    SceneObject? _target;
    Vector2 _startCamPosition;
    float _startCamSize;
    (Vector2 Middle, float Size)? _heldView;

    public bool HasSettled => _heldView is { } view && Vector2.Distance(Object.Position - _appliedShake, view.Middle) < RestTolerance;

    public SceneObject? target
    {
        get => _target;
        set
        {
            _target = value;
            _currentRunningSettings?.target = value;
        }
    }

    bool IsFollowing => _target.Exists() && TempTaskStoped() && _currentState == null && !isLerpingCameraState;

    public float CamSizeMultiplier => CheatsController.Current.CameraSize;

    public override void Init()
    {
        cam ??= Object.Add(new Camera());   // outside of levels, there's no camera yet
        paralaxItemsHolder ??= Object.Add(new SceneObject("items"));
        _startCamSize = cam.Size;
        _startCamPosition = _lastPosition = Object.Position;
        if (startTarget.Exists())
            target = startTarget;
        AudioListenerManager.Inst.SetFollowTarget(Object);
        ClearEffects();
    }

    public void Enable(bool enable)
    {
        paralaxItemsHolder.Active = enable;
        cam.Enabled = enable;
    }

    /// <summary>Moves the camera instantly, without moving the background items.</summary>
    public void SetPosition(Vector2 position)
    {
        Object.Position = _lastPosition = position;
        _framing.StartEasing(default, 0);   // don't ease from the old position
    }

    /// <summary>Cuts to where the camera would end up if it followed its target.</summary>
    public void CutToTarget()
    {
        _ground = new();
        UpdateGround(0);
        SetPosition(GetFollowPosition());
    }

    /// <summary>Rebuilds the background, resets the view and cuts to the target.</summary>
    public void OnLevelLoaded()
    {
        ClearParallax();
        GenerateParalax();
        LeaveCameraState();
        (Swing, MinCamSize, cam.Size, _levelView) = (null, 0, _startCamSize, null);
        (_framing, _ground) = (new(), new());
        Run(JumpToTarget());
    }

    public void SetCameraTarget(SceneObject? target) => this.target = target;

    /// <summary>Starts following a limb, and cuts straight to it if requested.</summary>
    public void TrackSLimbsHolder(ISLimbsHolder holder, bool instantTeleport, string limbName)
    {
        target = SUtils.GetLimb(holder, limbName)!.GetTransform();
        if (instantTeleport && TempTaskStoped())
            CutToTarget();
    }

    public void SetFollowArgs(CameraFollowArgs args)
    {
        followOffset = args.WorldOffset;
        targetCamSize = args.CamSize;
    }

    /// <summary>Follows a vehicle with the vehicle's own view settings, and stops whatever the level was showing.</summary>
    public void FollowVehicle(Vehicle vehicle, CameraFollowArgs args)
    {
        StopTempFollow();
        SetFollowArgs(args);
        target = vehicle.MainRb.Object;
        _framing.StartEasing(default, 0);   // no easing, because this also runs when the rider only changes pose
    }

    /// <summary>Goes back to following the rider. Eases there, because the rider may have been thrown far from the vehicle.</summary>
    public void LeaveVehicle(ISLimbsHolder rider, string limbName)
    {
        ResetCamera();
        TrackSLimbsHolder(rider, instantTeleport: false, limbName);
        EaseFromCurrentView();
    }

    /// <summary>Follows a figure in free flight, and stops whatever the level was showing.</summary>
    public void FollowFreely(SceneObject figure)
    {
        StopTempFollow();
        LeaveCameraState();
        target = figure;
    }

    public void ResetCamera()
    {
        _log.Debug("ResetCamera");
        followOffset = DefaultFollowOffset;
        targetCamSize = DefaultCameraSize;
    }

    public void SetTargetSize(float size) => targetCamSize = size;

    /// <summary>Restores the normal view size, or the vehicle's if the player is riding one.</summary>
    public void ResetTargetSize()
    {
        targetCamSize = defaultCamSize;
        if (SController.PlayerFigure?.CurrentVehicle is Vehicle vehicle)
            SetFollowArgs(vehicle.CameraArgs);
    }

    public float Multiply(float size) => size * CamSizeMultiplier;

    /// <summary>Keeps the first camera and destroys any later ones, because every level contains a camera.</summary>
    protected override void OnCreated()
    {
        if (!hasInstanceSafe)
            return;
        InitIfNeeded(this);
        if (inst is { cam: not null } existing)   // an instance created on demand has no camera yet
            existing.Enable(true);
    }

    protected override void OnLateFrame()
    {
        if (!ShouldHoldStill && _heldView != null)
        {
            _heldView = null;
            EaseFromCurrentView();
        }
        UpdateGround(Clock.Delta);
        if (IsFollowing)
            Follow();
        else
            _appliedShake = default;
        (PointOfInterest, AimDirection, ShouldHoldStill) = (null, default, false);
        if (!Game.IsInitialized)
            return;
        UpdateParalax();
        UpdateShakes();
    }

    void UpdateGround(float delta)
    {
        if (_target.Exists())
            _ground.Update(_target.Position, Box.FromCenter(GetLowPosition(), GetFollowSize() / cam.Size * cam.View.Size), delta);
    }

    void Follow()
    {
        float delta = IgnoresSlowMotion ? UnpausedDelta : Clock.Delta, step = useTimeDelta ? delta : 1;
        _levelViewTime -= delta;
        _levelViewBlend = Math.Clamp(_levelViewBlend + (_levelViewTime > 0 ? delta : -delta) / LevelViewTransition, 0, 1);
        (Vector2, float) view = GetFollowView();
        (Vector2 goal, float size) = HasFixedView ? _framing.Ease(view, view, delta) : _framing.FrameTarget(cam, _target!, view, PointOfInterest, AimDirection, delta, _ground.LowestGround);
        if (ShouldHoldStill && _heldView == null)
        {
            _heldView = (goal, size);
            _framing.StartEasing(default, 0);
        }
        cam.Size = float.Lerp(cam.Size, size, GetFollowRatio(delta));
        Object.Position = KeepAboveButtons(Vector2.Lerp(Object.Position - _appliedShake, goal, GetFollowRatio(step)) + UpdateAppliedShake(), _target!.Position);
    }

    /// <summary>Keeps the target above the buttons, however fast it falls.</summary>
    Vector2 KeepAboveButtons(Vector2 middle, Vector2 targetPosition) => middle with { Y = MathF.Min(middle.Y, targetPosition.Y - FeetOffset + cam.Size * (1 - 2 * ButtonsHeight)) };

    IEnumerator<After> JumpToTarget()
    {
        yield return After.FrameEnd;
        if (_target.Exists())
            SetPosition(_target.Position);
    }

    Vector2 GetFollowPosition() => !_target.Exists() ? Object.Position : lockY ? GetLowPosition() : _ground.Raise(GetLowPosition(), GetFollowSize());

    /// <summary>Returns the middle of the normal view before <see cref="GroundFraming"/> raises it.</summary>
    Vector2 GetLowPosition() => GetPositionFor(_target!, CamSizeMultiplier * (_levelView is { } view ? Vector2.Lerp(followOffset, view.WorldOffset, LevelViewWeight) : followOffset));

    float GetFollowSize() => Multiply(MathF.Max(BlendWithLevelSize(targetCamSize), MinCamSize));

    /// <summary>Whether the view stays in place instead of following the target.</summary>
    bool HasFixedView => _heldView != null || Swing != null;

    (Vector2 Middle, float Size) GetFollowView() => _heldView ?? (Swing is { } swing && _target.Exists()
        ? swing.GetView(cam, _target.Position, CamSizeMultiplier)
        : (GetFollowPosition(), GetFollowSize()));

    /// <summary>Eases from the current view to the normal one. Call this after changing the normal view.</summary>
    void EaseFromCurrentView()
    {
        if (!IsFollowing)
            return;
        (Vector2 middle, float size) = GetFollowView();
        _framing.StartEasing(Object.Position - middle, cam.Size - size);
    }

    Vector2 GetPositionFor(SceneObject followed, Vector2 offset)
    {
        Vector2 goal = followed.Position + offset;
        return new(lockX ? _startCamPosition.X : goal.X, lockY ? _startCamPosition.Y : goal.Y);
    }

    float GetFollowRatio(float seconds) => Math.Clamp(seconds * followSpeed, 0, 1);
}
