using Mirevale.Core.DebugDrawing;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Animation.Blend;
using Mirevale.Stick.Behaviour;
using Mirevale.Stick.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Core;

/// <summary>A stick figure. It has an animated skeleton and a ragdoll, and switches between them.</summary>
public partial class SController : Component, IBounds
{
    readonly EngineLogger _log = new("SController");

    /// <summary>The player's figure in the current level. Null in menus and while a level is loading.</summary>
    public static SController? PlayerFigure { get => field.Exists() ? field : null; set; }

    /// <summary>Whether other figures can grab this one.</summary>
    public bool CanBeGrabbed = true;
    public SAController animationController;
    public SPController physicsController;
    public SActiveAnimation activeAnimation;
    public SAIKController ikController;
    public SALerp lerpController;
    public EquipmentPlayerHolder equipmentHolder;
    public SPControllerSettings physicsControllerSettings;

    /// <summary>The figure's AI, or null if it has none.</summary>
    public StickStateController? stickStateController;
    public bool StickStateControllerEnabled = true;

    /// <summary>The outfit the figure puts on when it is initialised.</summary>
    public ValueRef<SkinInfo> Skin = new();
    public float HealthMultiplier = 1;   // for enemies only
    public float massModifier = 0.5f;   // mass of an enemy's limbs, relative to those of the player's figure
    public bool IsAlly;

    /// <summary>Whether the figure is hidden from enemies. Enemies aim at a hidden figure, but don't fire.</summary>
    public bool IsHidden;

    /// <summary>The vehicle the figure is riding, or null. Riders can't grab anything or enter stages.</summary>
    public IMount? CurrentVehicle { get; private set; }
    public bool IsMountedOnVehicle => CurrentVehicle != null;

    public MReactiveProperty<SCState> State { get; } = new(SCState.none);
    public MReactiveProperty<StickRagdollState> RagdollState { get; } = new(StickRagdollState.Ragdoll);

    public PInitSettings currentInitSettings { get; private set; }

    public SOrientation Orientation
    {
        get;
        private set
        {
            bool isTurning = SUtils.ToInt(field) != SUtils.ToInt(value);
            field = value;
            if (isTurning)
                animationController.MirrorPose();
            if (isTurning && State.Value == SCState.physics)
                physicsController.TurnAround();
            animationController.FlipSprites();
            physicsController.FlipSprites();
        }
    } = SOrientation.right;

    /// <summary>Whether automatic grabbing is enabled in the player's settings.</summary>
    internal static bool IsPlayerAutoGrabEnabled => Prefs.Int("autoGrab", 1) == 1;

    public bool IsPlayer => PlayerFigure == this;

    /// <summary>Whether the figure is a living ragdoll that can move freely. In levels, this is only the case during gameplay.</summary>
    public bool IsFree => State.Value == SCState.physics && condition == SCondition.alive && IStickLevel.Current is not { IsPlaying: false };

    public StickModel CurrentModel => State.Value is SCState.animation or SCState.p_to_a ? StickModel.Animation : StickModel.Physics;
    public ISLimbsHolder CurrentLimbsHolder => CurrentModel == StickModel.Animation ? animationController : physicsController;

    public Box GetBounds() => CurrentLimbsHolder.GetBounds();
    public Color GetBoundsColor() => IsPlayer || IsAlly ? BoundsColors.Green : BoundsColors.Red;

    public ISLimbsHolder GetVisibleLimbs() => physicsController.IsVisible ? physicsController : animationController;

    public ISLimb GetLimb(string limbName) =>
        (State.Value is SCState.physics or SCState.shoot_mode ? physicsController.GetLimbs() : animationController.GetLimbs())[SUtils.GetLimb(limbName)];

    /// <summary>Returns the middle of the torso, which marks the figure's position.</summary>
    public SceneObject GetCurrentRootT() => GetLimb("spine1").GetTransform();

    /// <summary>Returns the skeleton's hip and head. A running figure counts as inside a zone when both are inside.</summary>
    public SceneObject[] GetZoneTrackers() => [animationController.GetLimb("spine0")!.GetTransform(), animationController.GetLimb("head")!.GetTransform()];

    /// <summary>Initialises the figure, or resets it if it has already been initialised.</summary>
    public void InitializeWithSettings(PInitSettings settings)
    {
        currentInitSettings = settings;
        _log.Info($"InitializeWithSettings{settings.ownerType}");
        Orientation = settings.orientation;
        life.Initialize(settings.ownerType);
        SetOwner(settings.ownerType);
        animationController.Initialize();
        physicsController.InitializePhysics(settings);
        if (settings.applyAnimationControllerPose)
            activeAnimation.InitializeWithPose(settings);
        if (AppliedMutations)
            physicsController.ReattachLimbs(animationController.GetBounds().Low.Y);
        if (Skin.Value is { } skin)
        {
            equipmentHolder.EquipPhysicsController(skin);
            equipmentHolder.EquipAnimationController(skin);
        }
        ShowCurrentModel();
        if (settings.kinematic)
            physicsController.LimbsRbAction(static body => body.Kinematic = true);
        if (StickStateControllerEnabled)
            stickStateController?.Init(this);
    }

    public void SetCurrentVehicle(IMount? vehicle) => CurrentVehicle = vehicle;

    public void SetState(SCState state) => State.Value = state;
    public void SetOrientation(SOrientation orientation) => Orientation = orientation;

    /// <summary>Enables or disables the ragdoll's sprites, physics and colliders. Either way, the figure lets go of everything it holds.</summary>
    public void EnableSPhysicsObject(bool enable)
    {
        Ungrab();
        physicsController.ShowAllGraphics(enable);
        foreach (SPhysicsLimb limb in physicsController.physicsLimbs)
        {
            limb.SetIsKinematic(!enable);
            limb.col.Enabled = enable;
        }
    }

    /// <summary>Makes the figure let go of everything, including ziplines.</summary>
    public void Ungrab()
    {
        physicsController.UngrabZipline();
        physicsController.Ungrab();
    }

    public void EnableSAnimationObject(bool enable) => animationController.Object.Active = enable;
    public void ShowSAnimationObjectGraphics(bool show) => animationController.ShowAllGraphics(show);
    public void ShowSPhysicsObjectGraphics(bool show) => physicsController.ShowAllGraphics(show);

    public void EnableGraphics(StickModel model, bool enable)
    {
        if (model == StickModel.Animation)
            ShowSAnimationObjectGraphics(enable);
        else if (model == StickModel.Physics)
            ShowSPhysicsObjectGraphics(enable);
    }

    /// <summary>Dresses the figure in the player's current outfit.</summary>
    public void UpdateSkin()
    {
        equipmentHolder.EquipAnimationController();
        equipmentHolder.EquipPhysicsController();
    }

    /// <summary>Dresses the figure in the player's current outfit, and shows either the skeleton or the ragdoll, whichever is in use.</summary>
    public void UpdatePreview()
    {
        _log.Info($"UpdatePreview {State.Value}");
        UpdateSkin();
        if (State.Value is not (SCState.physics or SCState.animation))
            return;
        ShowSAnimationObjectGraphics(State.Value == SCState.animation);
        ShowSPhysicsObjectGraphics(State.Value == SCState.physics);
    }

    /// <summary>Makes the ragdoll hold its pose, grab things and stay upright. Dead figures do none of this.</summary>
    protected override void OnFixedStep()
    {
        if (State.Value != SCState.physics || condition == SCondition.dead)
            return;
        if (physicsControllerSettings.useActiveAnimation)
            activeAnimation.StepAnimation();
        if (physicsControllerSettings.useAutoGrab)
            physicsController.StepGrab();
        if (isImmobilized)
            physicsController.WeakenJoints(float.PositiveInfinity);
        else if (physicsControllerSettings.useStabilization)
            physicsController.StabilizeStickman();
    }

    void SetOwner(StickmanOwnerType owner)
    {
        State.Value = owner == StickmanOwnerType.AI ? SCState.physics : SCState.animation;
        if (owner == StickmanOwnerType.AI)
            return;
        physicsControllerSettings.useAutoGrab = owner == StickmanOwnerType.Player && IsPlayerAutoGrabEnabled;
        currentInitSettings = currentInitSettings with { jointParamsState = owner == StickmanOwnerType.Player ? SPController.PlayerJointStrength : JointsParamsState.strong_2_joint };
    }

    internal void SwitchToRagdoll()
    {
        State.Value = SCState.physics;
        physicsController.ApplyJointLimits();
        ShowCurrentModel();
    }

    void ShowCurrentModel()
    {
        EnableSPhysicsObject(CurrentModel == StickModel.Physics);
        ShowSAnimationObjectGraphics(CurrentModel == StickModel.Animation);
    }
}
