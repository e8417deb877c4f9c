using Mirevale.Stick.Core.Hands;
using Mirevale.Stick.Damage;
using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>A figure's ragdoll: 14 limbs connected by joints that try to hold a pose.</summary>
public partial class SPController : Component, ISLimbsHolder
{
    const double FluidTimeout = 0.1;   // seconds
    const float MaxWalkSpeed = 7;   // m/s; a faster figure isn't on its feet any more, even if it's still trying to walk

    readonly BodySprites _bodySprites = new();
    EngineLogger log;
    double _lastInFluidTime = double.NegativeInfinity;

    /// <summary>The ragdoll's limbs, in the order of <see cref="SUtils.limbsNames"/>.</summary>
    public SPhysicsLimb[] physicsLimbs;

    /// <summary>Added to the sorting order of every limb.</summary>
    public int sortingOrderOffset;
    public LayerSet groundedLayerMask;
    public Particles[] fireParticles = [];
    public Particles[] poisonParticles = [];

    public Joint? ziplineJoint
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ApplyJointParams();
        }
    }

    /// <summary>The joint strength the player has chosen in the settings. If the slider is disabled, this is the default, because the player couldn't change an earlier choice.</summary>
    public static JointsParamsState PlayerJointStrength =>
        Game.Data.Settings.EnableStiffnessController ? (JointsParamsState)Prefs.Int("jointParamsValue", (int)JointsParamsState.strong_2_joint) : JointsParamsState.strong_2_joint;

    /// <summary>The figure this ragdoll belongs to.</summary>
    public SController Controller { get; private set; }

    public PInitSettings initializationSettings { get; private set; }
    public bool IsVisible => _bodySprites.IsVisible;

    /// <summary>Whether the figure is holding on to something, including ziplines.</summary>
    public MReactiveProperty<bool> IsGrabbed { get; } = new(false);

    /// <summary>The objects within reach that the player can use.</summary>
    public ReactiveList<IInteractable> InteractablesNearby { get; } = new();

    /// <summary>Raised after every search for interactable objects, even if nothing has changed.</summary>
    public readonly Signal<Action> OnInteractablesUpdatedEvent = new();

    public SOrientation Orientation => Controller.Orientation;
    public StickModel ModelType => StickModel.Physics;

    /// <summary>Whether the figure touches the ground and isn't holding on to anything.</summary>
    public bool isGrounded => !isGrabbing && GetGroundedLimbsCount() > 0;

    /// <summary>Whether the figure is standing or walking, including the moments when a step lifts it off the ground.</summary>
    public bool IsOnFeet => Controller.RagdollState.Value == StickRagdollState.Walk && physicsLimbs[0].rb.Velocity.Length() < MaxWalkSpeed;

    /// <summary>Whether the figure is on its feet and free to go where it likes.</summary>
    public bool IsWalking => IsOnFeet && !isHanging;

    public bool IsInFluid => Clock.RealNow < _lastInFluidTime + FluidTimeout;

    public void InitializePhysics(PInitSettings settings)
    {
        log.Info($"InitializePhysics {settings.orientation}");
        initializationSettings = settings;
        _bodySprites.Collect(this);
        foreach (SPhysicsLimb limb in physicsLimbs)
        {
            limb.SetIsKinematic(settings.kinematic);
            limb.Initialize(this);
        }
        ApplyJointLimits();
        SetJointParams(settings.ownerType == StickmanOwnerType.Player ? PlayerJointStrength : settings.jointParamsState);
    }

    public ISLimb? GetLimb(string name) => GetPhysicsLimb(name);
    public ISLimb[] GetLimbs() => physicsLimbs;
    public SPhysicsLimb? GetPhysicsLimb(string name) => physicsLimbs.ElementAtOrDefault(SUtils.GetLimb(name));
    public SceneObject[]? GetGraphicsAnchors() => null;
    public List<OutfitItem>? GetCurrentEquipedItems() => _bodySprites.Clothes;
    public void SetCurrentEquipedItems(List<OutfitItem>? items) => _bodySprites.Clothes = items;
    public Box GetBounds() => SUtils.GetBounds(physicsLimbs);

    /// <summary>Returns the middle of the torso, which marks the figure's position.</summary>
    public SceneObject GetRootT() => Root.t;
    public Vector2 GetRootVelocity() => Root.rb.Velocity;

    /// <summary>Returns the velocity of the figure's centre of mass.</summary>
    public Vector2 GetMeanVelocity()
    {
        (Vector2 momentum, float mass) = (default, 0);
        foreach (SPhysicsLimb limb in physicsLimbs)
            (momentum, mass) = (momentum + limb.rb.Velocity * limb.rb.Mass, mass + limb.rb.Mass);
        return momentum / mass;
    }

    public float GetRootAngularVelocity() => Root.rb.Spin;   // radians per second

    public int GetGroundedLimbsCount()
    {
        int count = 0;
        foreach (SPhysicsLimb limb in physicsLimbs)
            if (limb.isGrounded)
                count++;
        return count;
    }

    /// <summary>Called by water and other fluids while the figure is in them.</summary>
    public void SetIsInFluid(object? fluid) => _lastInFluidTime = Clock.RealNow;

    public float DistanceToInteractable(IInteractable interactable) => Utils.DistanceToBounds2D(interactable.InteractableBounds, GetRootT().Position);

    /// <summary>Shows or hides the ragdoll. Also moves flames and poison bubbles to the body that is now visible.</summary>
    public void ShowAllGraphics(bool show)
    {
        _bodySprites.Show(show);
        ISLimbsHolder visibleBody = Controller.GetVisibleLimbs();
        StatusEffectParticles.MoveTo(visibleBody, fireParticles);
        StatusEffectParticles.MoveTo(visibleBody, poisonParticles);
    }

    /// <summary>Mirrors the limbs' sprites to match the figure's orientation.</summary>
    public void FlipSprites()
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
            limb.limbSpriteRenderer.Object.Flipped = Orientation == SOrientation.left;
    }

    /// <summary>Turns the head to one side, where it stays until the figure turns around.</summary>
    public void TurnHead(SOrientation orientation) => GetPhysicsLimb("head")!.limbSpriteRenderer.Object.Flipped = orientation == SOrientation.left;

    /// <summary>Sets whether the limbs' movement is interpolated between physics steps.</summary>
    public void EnableInterpolation(bool enable)
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
            limb.rb.Interpolation = enable ? Interpolation.Interpolate : Interpolation.None;
    }

    public void EnableCollisonWith(Collider collider, bool enable)
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
            limb.col.Ignore(collider, !enable);
    }

    public void EnableCollisonWith(IEnumerable<Collider> colliders, bool enable)
    {
        foreach (Collider collider in colliders)
            EnableCollisonWith(collider, enable);
    }

    public void SetBurning(bool enable) => SetEmitting(fireParticles, enable);
    public void SetPoisoning(bool enable) => SetEmitting(poisonParticles, enable);

    protected override void OnCreated()
    {
        log = new EngineLogger($"SPController:{Object.Path}");
        Controller = GetInParents<SController>()!;
    }

    protected override void OnFrame() => IsGrabbed.Value = isHanging;

    protected override void OnFixedStep()
    {
        ReleaseSlippedHands();
        UpdateRecentSpeed();
        ApplyTorqueToLimbs();
        RecoverJointStrength();
        if (Controller.RagdollState.Value == StickRagdollState.Walk)
            Walk();
    }

    SPhysicsLimb Root => physicsLimbs[1];

    static void SetEmitting(Particles[] particles, bool enable)
    {
        foreach (Particles emitter in particles)
            emitter.Emits = enable;
    }
}
