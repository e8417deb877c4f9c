using Mirevale.Gameplay.Cameras;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Equipment.Gadgets;

/// <summary>A jetpack that lifts the figure in the direction the player steers. Once released, it flies around by itself until it runs out of fuel, and any figure can grab it.</summary>
public class JetpackController : Gadget, IGrabListener
{
    const float CourseChangeInterval = 0.4f,   // seconds between random changes of direction while loose
        MaxLooseSpin = 12;   // rad/s, while loose
    const float MinFlameScale = 0.6f;   // flames flicker between this fraction of their length and their full length
    const float EjectSpeed = 4;   // m/s, in a random direction when released
    const float GripDelay = 2;   // seconds until a loose jetpack can be grabbed
    const float LooseFuelRate = 0.25f;   // fuel consumption while loose, as a fraction of the normal rate; low enough to leave time to grab the jetpack
    const float CloseUpHalfHeight = 4.2f;   // metres, for the close-up when a figure grabs a loose jetpack
    const float CharringTime = 0.3f;   // seconds
    static readonly Color CharredColor = Color.Parse("#6E6680");

    public Body rb;
    public SceneObject Handle;
    public Collider GripCollider;
    public float maxFuel;   // seconds of thrust
    public float force,   // newtons
        forceAngle = 60;   // degrees from the horizontal
    public float torqueModifier = 5;   // N·m per degree of tilt, to keep the jetpack upright
    public float targetAngularDrag = 1;   // fraction of their spin the figure's limbs lose per second
    public float maxRbVelocityMagnitude;   // m/s in the direction of thrust; no further acceleration above this
    public SpriteVisual FuelGauge;
    public Gradient indicatorColor;   // from full to empty
    public SpriteVisual Shell;
    public Particles Smoke;
    public SceneObject[] effects = [];
    public AudioSource audioSource;

    WeldJoint _strap;
    float _fuel;   // seconds of thrust left
    Vector2 _thrust;   // newtons
    double _nextCourseChangeTime;

    /// <summary>The close-up of the first figure to grab the loose jetpack. Later grabs don't start another one.</summary>
    TempFollowSettings? _closeUp;

    public float Fuel => _fuel / maxFuel;   // from 0 to 1

    /// <summary>Whether the figure has put the jetpack on but hasn't flown yet.</summary>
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

    /// <summary>Pushes the figure up and to the side the player is steering towards. There is no thrust without input.</summary>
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
        FuelGauge.Color = indicatorColor.Evaluate(1 - Fuel);
        FuelGauge.Object.Scale = new(1, Fuel);
        if (fuel > 0)
            return;
        Shell.TweenColor(CharredColor, CharringTime);
        Smoke.Play();
        EndCloseUp();
    }

    void EndCloseUp() => _closeUp?.isOver = true;
}
