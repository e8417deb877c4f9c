using Mirevale.Stick.Behaviour;

namespace Mirevale.Stick.Core.Motion;

/// <summary>
/// A figure that thinks for itself and has stood still for a while where nobody looks rests: it stays as it stands, without physics, animation and
/// pictures, until something touches, hurts, stirs or moves it, or another comes near. Cameras have moved by then: it is there when they find it.
/// </summary>
[Order(200)]
public class SleepController : FigureComponent
{
    /// <summary>In seconds: until it rests, and between two looks around.</summary>
    const float SleepDelay = 2, CheckInterval = 0.1f;

    /// <summary>In metres a second, and metres.</summary>
    const float StillSpeed = 0.2f, WakeDistance = 5;

    /// <summary>Room for the largest, and for what hangs above it.</summary>
    static readonly Vector2 VisibilitySize = new(8);

    /// <summary>Figures that might come near others.</summary>
    static readonly List<SleepController> MovingFigures = [];

    double _stillSince, _nextCheckTime;
    string _clip;
    bool _isMoving;

    public bool IsAsleep { get; private set; }

    /// <summary>What it carries rests with it.</summary>
    public Body? CarriedBody;

    /// <summary>There is something to do.</summary>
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
        if (IsTouched || Camera.Sees(Box.FromCenter(Ragdoll.GetRootT().Position, VisibilitySize)))
            WakeUp();
        if (Clock.Now >= _nextCheckTime)
            CheckSurroundings();
    }

    protected override void OnDisabled() => SetMoving(false);

    /// <summary>A limb that wakes has woken all others.</summary>
    bool IsTouched => IsAsleep && !Ragdoll.physicsLimbs[0].rb.IsAsleep;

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

    /// <summary>The dead need nothing of all this: their bodies fall asleep by themselves.</summary>
    bool CanSleep() =>
        Figure.currentInitSettings.ownerType == StickmanOwnerType.AI && Figure.condition == SCondition.alive && Figure.RagdollState.Value == StickRagdollState.Ragdoll
        && Figure.stickStateController is null or { State.Value: StickState.Idle } && !Ragdoll.IsGrabbed.Value && (!IsAsleep || Skeleton.anim.State() == _clip);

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
        _clip = Skeleton.anim.State();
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
