using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Cheats;

namespace Mirevale.Gameplay.View;

/// <summary>The camera of the running level. It follows a target, unless somebody has it look elsewhere for a while.</summary>
[Order(AfterPoses)]
public partial class CameraFollow : Singleton<CameraFollow>
{
    const int AfterPoses = 100;

    /// <summary>Half the height of the usual view, and of a close look.</summary>
    public const float defaultCamSize = 7;
    public const float actionCamSize = 3;

    public Camera cam;
    public SceneObject? startTarget;

    /// <summary>The share of the picture's height that buttons take below; and how far a figure reaches below its middle, in metres.</summary>
    const float ButtonsHeight = 0.21f, FeetOffset = 1;

    /// <summary>In metres: a way that nobody sees.</summary>
    const float RestTolerance = 0.01f;

    /// <summary>What ResetCamera goes back to.</summary>
    public Vector2 DefaultFollowOffset;
    public float DefaultCameraSize = defaultCamSize;

    /// <summary>From the target, in the world.</summary>
    public Vector2 followOffset;

    /// <summary>Half the height that it eases to.</summary>
    public float targetCamSize = defaultCamSize;

    /// <summary>For as long as somebody needs the view, whatever else it eases to.</summary>
    public float MinCamSize;

    /// <summary>While its target swings, the view stays where that is seen.</summary>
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

    /// <summary>Has to be seen too, if there is room for it. Told anew for every frame.</summary>
    public Vector2? PointOfInterest;

    /// <summary>The way that the player aims or walks, if he does. Told anew for every frame.</summary>
    public Vector2 AimDirection;

    /// <summary>Whoever points at something needs it to stay where it is, also after a look elsewhere. Told anew for every frame.</summary>
    public bool ShouldHoldStill;

    /// <summary>Stays where it began, in this direction.</summary>
    public bool lockX;
    public bool lockY;

    /// <summary>The share of the way left that it covers in a second, at its start.</summary>
    public float followSpeed = 7;

    /// <summary>Off, it takes every way in one frame.</summary>
    public bool useTimeDelta = true;

    /// <summary>Slow motion doesn't slow its ways.</summary>
    public bool IgnoresSlowMotion;

    readonly EngineLogger _log = new(nameof(CameraFollow));
    AutoFraming _framing = new();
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
        cam ??= Object.Add(new Camera());   // made where no level brought one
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

    /// <summary>Places it; the backdrop stays as it is.</summary>
    public void SetPosition(Vector2 position)
    {
        Object.Position = _lastPosition = position;
        _framing.StartFrom(default, 0);   // it glides from nowhere else
    }

    /// <summary>Sees its target at once as it would after a while.</summary>
    public void CutToTarget() => SetPosition(GetFollowPosition());

    /// <summary>Builds the backdrop anew, forgets how the level before was seen, and is at its target at once.</summary>
    public void OnLevelLoaded()
    {
        ClearParallax();
        GenerateParalax();
        LeaveCameraState();
        (Swing, MinCamSize, cam.Size, _levelView) = (null, 0, _startCamSize, null);
        _framing = new();
        Run(JumpToTarget());
    }

    public void SetCameraTarget(SceneObject? target) => this.target = target;

    /// <summary>Follows a limb from now on. A teleporting camera is there at once.</summary>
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

    /// <summary>Whoever drives needs its view, whatever the level was showing.</summary>
    public void FollowVehicle(Vehicle vehicle, CameraFollowArgs args)
    {
        StopTempFollow();
        SetFollowArgs(args);
        target = vehicle.MainRb.Object;
        _framing.StartFrom(default, 0);   // he may only sit differently
    }

    /// <summary>Whoever rode it may have been shot out of it.</summary>
    public void LeaveVehicle(ISLimbsHolder rider, string limbName)
    {
        ResetCamera();
        TrackSLimbsHolder(rider, instantTeleport: false, limbName);
        EaseFromCurrentView();
    }

    /// <summary>Whoever flies where he likes is seen there, whatever the level was showing.</summary>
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

    /// <summary>After something else was shown: from his seat the player sees more than on foot.</summary>
    public void ResetTargetSize()
    {
        targetCamSize = defaultCamSize;
        if (SController.Played?.CurrentVehicle is Vehicle vehicle)
            SetFollowArgs(vehicle.CameraArgs);
    }

    public float Multiply(float size) => size * CamSizeMultiplier;

    /// <summary>Every level brings a camera; the first one is kept, and later ones are destroyed.</summary>
    protected override void OnCreated()
    {
        if (!hasInstanceSafe)
            return;
        InitIfNeeded(this);
        if (inst is { cam: not null } existing)   // one that was made for want of a level's has no picture
            existing.Enable(true);
    }

    protected override void OnLateFrame()
    {
        if (!ShouldHoldStill && _heldView != null)
        {
            _heldView = null;
            EaseFromCurrentView();
        }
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

    void Follow()
    {
        float delta = IgnoresSlowMotion ? RealDelta : Clock.Delta, step = useTimeDelta ? delta : 1;
        _levelViewTime -= delta;
        _levelViewBlend = Math.Clamp(_levelViewBlend + (_levelViewTime > 0 ? delta : -delta) / LevelViewTransition, 0, 1);
        (Vector2, float) view = GetFollowView();
        (Vector2 goal, float size) = HasFixedView ? _framing.Ease(view, view, delta) : _framing.Frame(cam, _target!, view, PointOfInterest, AimDirection, delta);
        if (ShouldHoldStill && _heldView == null)
        {
            _heldView = (goal, size);
            _framing.StartFrom(default, 0);
        }
        cam.Size = float.Lerp(cam.Size, size, GetFollowRatio(delta));
        Object.Position = KeepAboveButtons(Vector2.Lerp(Object.Position - _appliedShake, goal, GetFollowRatio(step)) + UpdateAppliedShake(), _target!.Position);
    }

    /// <summary>However fast somebody falls.</summary>
    Vector2 KeepAboveButtons(Vector2 middle, Vector2 targetPosition) => middle with { Y = MathF.Min(middle.Y, targetPosition.Y - FeetOffset + cam.Size * (1 - 2 * ButtonsHeight)) };

    IEnumerator<After> JumpToTarget()
    {
        yield return After.FrameEnd;
        if (_target.Exists())
            SetPosition(_target.Position);
    }

    Vector2 GetFollowPosition() => _target.Exists() ? GetPositionFor(_target, CamSizeMultiplier * (_levelView is { } view ? Vector2.Lerp(followOffset, view.WorldOffset, LevelViewWeight) : followOffset)) : Object.Position;

    /// <summary>Whatever its target does.</summary>
    bool HasFixedView => _heldView != null || Swing != null;

    (Vector2 Middle, float Size) GetFollowView() => _heldView ?? (Swing is { } swing && _target.Exists()
        ? swing.Frame(cam, _target.Position, CamSizeMultiplier)
        : (GetFollowPosition(), Multiply(MathF.Max(BlendWithLevelSize(targetCamSize), MinCamSize))));

    /// <summary>From what is seen now to its own view, which has just become another. Whatever else is shown leads there by itself.</summary>
    void EaseFromCurrentView()
    {
        if (!IsFollowing)
            return;
        (Vector2 middle, float size) = GetFollowView();
        _framing.StartFrom(Object.Position - middle, cam.Size - size);
    }

    Vector2 GetPositionFor(SceneObject followed, Vector2 offset)
    {
        Vector2 goal = followed.Position + offset;
        return new(lockX ? _startCamPosition.X : goal.X, lockY ? _startCamPosition.Y : goal.Y);
    }

    float GetFollowRatio(float seconds) => Math.Clamp(seconds * followSpeed, 0, 1);
}
