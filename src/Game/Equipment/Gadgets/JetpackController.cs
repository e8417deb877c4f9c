using Mirevale.Gameplay.Cameras;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Equipment.Gadgets;

/// <summary>Two bottles on his back that push him up and to the side that he steers to. Once he lets go of their handle they fly on without him, until they are empty. Whoever meets them on their way and takes hold flies along.</summary>
public class JetpackController : Gadget, IGrabListener
{
    /// <summary>The loose one reels: so many seconds to one side, then to another, in radians a second at most.</summary>
    const float CourseChangeInterval = 0.4f, MaxLooseSpin = 12;

    /// <summary>Flames flicker: the shortest, next to the longest.</summary>
    const float MinFlameScale = 0.6f;

    /// <summary>Away from him, in metres a second.</summary>
    const float EjectSpeed = 4;

    /// <summary>In game seconds, until somebody can take hold of the loose one.</summary>
    const float GripDelay = 2;

    /// <summary>What the loose one burns, next to one that he steers: it would be empty before anybody meets it.</summary>
    const float LooseFuelRate = 0.25f;

    /// <summary>Half the height of what is seen of the loose one.</summary>
    const float CloseUpHalfHeight = 4.2f;

    const float CharFadeTime = 0.3f;
    static readonly Color CharredColor = Color.Parse("#6E6680");

    public Body rb;

    /// <summary>Where his hands are.</summary>
    public SceneObject Handle;

    /// <summary>By which the loose one can be taken.</summary>
    public Collider GripCollider;

    /// <summary>In seconds of thrust.</summary>
    public float maxFuel;

    /// <summary>In newtons and degrees, when he steers to the right.</summary>
    public float force, forceAngle = 60;

    /// <summary>Keeps him upright: newton metres for each degree that he leans.</summary>
    public float torqueModifier = 5;

    /// <summary>The share of their spin that his limbs lose in a second.</summary>
    public float targetAngularDrag = 1;

    /// <summary>In metres a second along the thrust: faster than this it pushes nobody.</summary>
    public float maxRbVelocityMagnitude;

    /// <summary>Shrinks with the fuel.</summary>
    public SpriteVisual FuelGauge;

    /// <summary>From a full gauge to an empty one.</summary>
    public Gradient indicatorColor;

    /// <summary>An empty one is charred, and smokes.</summary>
    public SpriteVisual Shell;
    public Particles Smoke;
    public SceneObject[] effects = [];
    public AudioSource audioSource;

    WeldJoint _strap;
    float _fuel;
    Vector2 _thrust;
    double _nextCourseChangeTime;

    /// <summary>At whoever flies along with the loose one. One is enough.</summary>
    TempFollowSettings? _closeUp;

    /// <summary>What is left, from 0 to 1.</summary>
    public float Fuel => _fuel / maxFuel;

    /// <summary>It is on his back, and hasn't pushed him yet.</summary>
    public bool IsReadyToStart => IsHeld && Fuel == 1;

    public override bool IsUsedUp => IsHeld && _fuel <= 0;

    public void OnGrab(GrabLimb grabLimb, Body connectionRb)
    {
        if (!IsHeld)
            _closeUp ??= CameraFollow.inst!.TempFollow(new()
            {
                target = Object, targetCamSize = CloseUpHalfHeight, inTransitionTime = 0.2f, followTime = 3, outTransitionTime = 0.3f, useTimeDelta = false,
            });
    }

    public void OnUngrab(GrabLimb grabLimb) => EndCloseUp();

    protected override void OnEquip()
    {
        base.OnEquip();
        SPhysicsLimb back = Stick.physicsController.GetPhysicsLimb("spine1")!;
        Object.Flipped = Stick.Orientation == SOrientation.left;
        (Object.Position, Object.Angle) = (back.t.Position, back.t.Angle * SUtils.ToInt(Stick.Orientation));
        rb.Velocity = back.rb.Velocity;
        SetFuel(maxFuel);
        _strap = Object.Add(new WeldJoint { OtherBody = back.rb });
        AttachToHands(Object, Handle.Position);
        Stick.PlayStuntHard("jetpack_idle_0");
        EffectsManager.Vibrate(HapticPreset.SoftImpact);
        audioSource.Play();
    }

    protected override void OnUnequip()
    {
        base.OnUnequip();
        if (Stick is { State.Value: SCState.physics, RagdollState.Value: StickRagdollState.Walk })
            ResumeWalking();
        else
            Stick.PlayStunt(FigureMovement.StretchedClip, 0.3f);
        _strap.Destroy();
        rb.Velocity += Geometry.Direction(MRandom.Range(0f, 360)) * EjectSpeed;
        this.Wait(() => GripCollider.Enabled = _fuel > 0, GripDelay);
    }

    protected override void OnFixedStep()
    {
        base.OnFixedStep();
        if (IsHeld)
            UpdateSteeredFlight();
        else
            UpdateLooseFlight();
        UpdateThrust();
    }

    /// <summary>Up and to the side of the key, and nowhere without one.</summary>
    void UpdateSteeredFlight()
    {
        SPController ragdoll = Stick.physicsController;
        _thrust = Stick.torqueInput * force * Geometry.Direction(Stick.torqueInput * forceAngle);
        ragdoll.ApplyControllTorque(Stick.torqueInput, ControllTorqueType.air);
        foreach (SPhysicsLimb limb in ragdoll.physicsLimbs)
            limb.rb.Spin *= 1 - targetAngularDrag * Clock.Step;
        rb.AddTorque(-Geometry.NormalizeAngle(Object.ScreenAngle) * torqueModifier);
    }

    void UpdateLooseFlight()
    {
        if (Clock.Now >= _nextCourseChangeTime)
            (_nextCourseChangeTime, rb.Spin) = (Clock.Now + CourseChangeInterval, MRandom.SignedRange(0, MaxLooseSpin));
        _thrust = Object.Up * force;
    }

    void UpdateThrust()
    {
        bool isBurning = _fuel > 0 && _thrust != default;
        audioSource.Volume = isBurning ? 1 : 0;
        foreach (SceneObject flame in effects)
            (flame.Active, flame.Scale) = (isBurning, new(1, MRandom.Range(MinFlameScale, 1)));
        if (!isBurning)
            return;
        if (Vector2.Dot(rb.Velocity, Geometry.Normalize(_thrust)) < maxRbVelocityMagnitude)
            rb.AddForce(_thrust);
        SetFuel(Math.Max(0, _fuel - (IsHeld ? 1 : LooseFuelRate) * Clock.Step));
        GripCollider.Enabled &= _fuel > 0;
    }

    void SetFuel(float fuel)
    {
        _fuel = fuel;
        FuelGauge.Color = indicatorColor.At(1 - Fuel);
        FuelGauge.Object.Scale = new(1, Fuel);
        if (fuel > 0)
            return;
        Shell.TweenColor(CharredColor, CharFadeTime);
        Smoke.Play();
        EndCloseUp();
    }

    void EndCloseUp() => _closeUp?.isOver = true;
}
