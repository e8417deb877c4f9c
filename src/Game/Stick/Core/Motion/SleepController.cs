using Mirevale.Stick.Behaviour;

namespace Mirevale.Stick.Core.Motion;

/// <summary>
/// Puts AI figures to sleep after they have stood still off-screen for a while, which saves physics, animation and drawing. They wake up when they come into
/// view, when another figure comes near, or when something touches, hurts, scares or moves them.
/// </summary>
[Order(200)]   // after the cameras have moved, so figures wake before they are drawn
public class SleepController : FigureComponent
{
    const float SleepDelay = 2, CheckInterval = 0.1f;   // seconds

    const float StillSpeed = 0.2f,   // m/s
        WakeDistance = 5;   // metres to another moving figure

    /// <summary>The size of the area around a figure that must be off-screen before it can sleep, in metres. Covers even the biggest figures and the signs above their heads.</summary>
    static readonly Vector2 VisibilitySize = new(8);

    /// <summary>All figures that are currently moving. They wake up any sleeping figure they come near.</summary>
    static readonly List<SleepController> MovingFigures = [];

    double _stillSince, _nextCheckTime;
    string _clip;
    bool _isMoving;

    public bool IsAsleep { get; private set; }

    /// <summary>The body of an object the figure carries, e.g. a weapon. It sleeps whenever the figure does.</summary>
    public Body? CarriedBody;

    /// <summary>Wakes the figure up, or keeps it awake for a while.</summary>
    public void WakeUp()
    {
        _stillSince = Clock.Now;
        if (IsAsleep)
            ToggleSleep();
    }

    protected override void OnCreated()
    {
        WakeUp();
        Figure.OnHealthChangedEvent += (_, _) => WakeUp();
        Figure.stickStateController?.State.OnChanged += (_, _) => WakeUp();
    }

    protected override void OnLateFrame()
    {
        if (HasRagdollWoken || Camera.IsInView(Box.FromCenter(Ragdoll.GetRootT().Position, VisibilitySize)))
            WakeUp();
        if (Clock.Now >= _nextCheckTime)
            CheckSurroundings();
    }

    protected override void OnDisabled() => SetMoving(false);

    /// <summary>Whether something has woken up the ragdoll. Checking a single limb is enough, because all limbs wake up together.</summary>
    bool HasRagdollWoken => IsAsleep && !Ragdoll.physicsLimbs[0].rb.IsAsleep;

    void CheckSurroundings()
    {
        _nextCheckTime = Clock.Now + CheckInterval;
        SetMoving(Figure.State.Value != SCState.physics || Array.Exists(Ragdoll.physicsLimbs, static limb => limb.rb.Velocity.LengthSquared() > StillSpeed * StillSpeed));
        if (_isMoving || !CanSleep() || IsMovingFigureNearby())
            WakeUp();
        else if (!IsAsleep && Clock.Now > _stillSince + SleepDelay)
            ToggleSleep();
    }

    void SetMoving(bool isMoving)
    {
        if (isMoving == _isMoving)
            return;
        _isMoving = isMoving;
        if (isMoving)
            MovingFigures.Add(this);
        else
            MovingFigures.Remove(this);
    }

    /// <summary>Returns whether the figure may sleep. Dead figures don't need to, because the physics engine puts their bodies to sleep anyway.</summary>
    bool CanSleep() =>
        Figure.currentInitSettings.ownerType == StickmanOwnerType.AI && Figure.condition == SCondition.alive && Figure.RagdollState.Value == StickRagdollState.Ragdoll
        && Figure.stickStateController is null or { State.Value: StickState.Idle } && !Ragdoll.IsGrabbed.Value && (!IsAsleep || Skeleton.anim.GetStateName() == _clip);

    bool IsMovingFigureNearby()
    {
        Vector2 position = Ragdoll.GetRootT().Position;
        foreach (SleepController mover in MovingFigures)
            if (mover != this && Vector2.DistanceSquared(mover.Figure.GetCurrentRootT().Position, position) < WakeDistance * WakeDistance)
                return true;
        return false;
    }

    void ToggleSleep()
    {
        IsAsleep = !IsAsleep;
        _clip = Skeleton.anim.GetStateName();
        Figure.EnableSAnimationObject(!IsAsleep);
        Figure.Enabled = Ragdoll.Enabled = !IsAsleep;
        foreach (SPhysicsLimb limb in Ragdoll.physicsLimbs)
        {
            limb.limbSpriteRenderer.Object.Active = !IsAsleep;
            UpdateBodySleep(limb.rb);
        }
        if (CarriedBody != null)
            UpdateBodySleep(CarriedBody);
    }

    void UpdateBodySleep(Body body)
    {
        if (IsAsleep)
            body.Sleep();
        else
            body.Wake();
    }

    [AtStart]
    static void Begin() => MovingFigures.Clear();
}
