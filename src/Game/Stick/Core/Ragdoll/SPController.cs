using Mirevale.Stick.Outfits;
using Mirevale.Stick.Core.Hands;
using Mirevale.Stick.Damage;

namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>A figure as a ragdoll: fourteen limbs on hinges that try to hold a pose.</summary>
public partial class SPController : Component, ISLimbsHolder
{
    const double FluidTimeout = 0.1;

    /// <summary>In metres a second: no faster is whoever stands on his legs or treads, at a brink too.</summary>
    const float MaxStepSpeed = 3;

    readonly BodySprites _bodySprites = new();
    EngineLogger log;
    double _lastInFluidTime = double.NegativeInfinity;

    /// <summary>In the order of SUtils.limbsNames.</summary>
    public SPhysicsLimb[] physicsLimbs;

    /// <summary>Added to the order of every limb's picture.</summary>
    public int sortingOrderOffset;
    public LayerSet groundedLayerMask;
    public Particles[] fireParticles = [];
    public Particles[] poisonParticles = [];

    /// <summary>The joint that holds the figure on a zipline.</summary>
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

    /// <summary>The strength that the player has chosen for his figure. Without the slider, which he can put away, he couldn't undo that.</summary>
    public static JointsParamsState PlayerJoints =>
        Game.Data.Settings.EnableStiffnessController ? (JointsParamsState)Prefs.Int("jointParamsValue", (int)JointsParamsState.strong_2_joint) : JointsParamsState.strong_2_joint;

    /// <summary>The figure whose body this is.</summary>
    public SController Controller { get; private set; }

    /// <summary>As it was last initialised.</summary>
    public PInitSettings initializationSettings { get; private set; }
    public bool IsVisible => _bodySprites.IsVisible;

    /// <summary>A hand holds something, or the figure hangs on a zipline.</summary>
    public MReactiveProperty<bool> IsGrabbed { get; } = new(false);

    /// <summary>What the player's figure can use from where it is.</summary>
    public ReactiveList<IInteractable> InteractablesNearby { get; } = new();

    /// <summary>After each look around, whether or not anything has changed.</summary>
    public readonly Signal<Action> OnInteractablesUpdatedEvent = new();

    public SOrientation Orientation => Controller.Orientation;
    public StickModel ModelType => StickModel.Physics;

    /// <summary>It touches the ground and hangs on nothing.</summary>
    public bool isGrounded => !isGrabbing && GetGroundedLimbsCount() > 0;

    /// <summary>With each step he leaves the ground for a moment, but he doesn't fly.</summary>
    public bool IsOnLegs => Controller.RagdollState.Value == StickRagdollState.Walk && physicsLimbs[0].rb.Velocity.Length() < MaxStepSpeed;
    public bool IsInFluid => Clock.RealNow < _lastInFluidTime + FluidTimeout;

    public void InitializePhysics(PInitSettings s)
    {
        log.Info($"InitializePhysics {s.orientation}");
        initializationSettings = s;
        _bodySprites.Collect(this);
        foreach (SPhysicsLimb limb in physicsLimbs)
        {
            limb.SetIsKinematic(s.kinematic);
            limb.Initialize(this);
        }
        ApplyJointLimits();
        SetJointParams(s.ownerType == StickmanOwnerType.Player ? PlayerJoints : s.jointParamsState);
    }

    public ISLimb? GetLimb(string name) => GetPhysicsLimb(name);
    public ISLimb[] GetLimbs() => physicsLimbs;
    public SPhysicsLimb? GetPhysicsLimb(string name) => physicsLimbs.ElementAtOrDefault(SUtils.GetLimb(name));
    public SceneObject[]? GetGraphicsAnchors() => null;
    public List<OutfitItem>? GetCurrentEquipedItems() => _bodySprites.Clothes;
    public void SetCurrentEquipedItems(List<OutfitItem>? items) => _bodySprites.Clothes = items;
    public Box GetBounds() => SUtils.GetBounds(physicsLimbs);

    /// <summary>The chest, which stands for the whole figure.</summary>
    public SceneObject GetRootT() => Root.t;
    public Vector2 GetRootVelocity() => Root.rb.Velocity;

    /// <summary>Of the whole figure.</summary>
    public Vector2 GetMeanVelocity()
    {
        (Vector2 push, float mass) = (default, 0);
        foreach (SPhysicsLimb limb in physicsLimbs)
            (push, mass) = (push + limb.rb.Velocity * limb.rb.Mass, mass + limb.rb.Mass);
        return push / mass;
    }

    /// <summary>In radians per second.</summary>
    public float GetRootAngularVelocity() => Root.rb.Spin;

    public int GetGroundedLimbsCount()
    {
        int count = 0;
        foreach (SPhysicsLimb limb in physicsLimbs)
            if (limb.isGrounded)
                count++;
        return count;
    }

    /// <summary>Told by water and the like while it touches them.</summary>
    public void SetIsInFluid(object? fluid) => _lastInFluidTime = Clock.RealNow;

    public float DistanceToInteractable(IInteractable interactable) => Utils.DistanceToBounds2D(interactable.InteractableBounds, GetRootT().Position);

    /// <summary>What the figure suffers is seen on the body that is.</summary>
    public void ShowAllGraphics(bool show)
    {
        _bodySprites.Show(show);
        ISLimbsHolder seen = Controller.GetVisibleLimbs();
        StatusEffectParts.MoveTo(seen, fireParticles);
        StatusEffectParts.MoveTo(seen, poisonParticles);
    }

    /// <summary>Mirrors what is drawn on the limbs.</summary>
    public void FlipSprites()
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
            limb.limbSpriteRenderer.Object.Flipped = Orientation == SOrientation.left;
    }

    /// <summary>Lets it look over its shoulder, until it turns round or does so again.</summary>
    public void TurnHead(SOrientation side) => GetPhysicsLimb("head")!.limbSpriteRenderer.Object.Flipped = side == SOrientation.left;

    /// <summary>Draws the limbs between two steps of physics, or where the last one left them.</summary>
    public void EnableInterpolation(bool enable)
    {
        foreach (SPhysicsLimb limb in physicsLimbs)
            limb.rb.Smoothing = enable ? Interpolation.Interpolate : Interpolation.None;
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
        if (Controller.RagdollState.Value != StickRagdollState.Walk)
            return;
        SetConfigrableJointsToAnimation(WalkSpring, 0, null);
        HopOverObstacle();
    }

    SPhysicsLimb Root => physicsLimbs[1];

    static void SetEmitting(Particles[] particles, bool enable)
    {
        foreach (Particles each in particles)
            each.Emits = enable;
    }
}
