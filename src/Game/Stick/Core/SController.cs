using Mirevale.Core.DebugDrawing;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Animation.Blend;
using Mirevale.Stick.Behaviour;
using Mirevale.Stick.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Core;

/// <summary>One stick figure. It has two bodies, a skeleton that plays clips and a ragdoll that obeys physics, and decides which of them lives.</summary>
public partial class SController : Component, IBounds
{
    readonly EngineLogger _log = new("SController");

    /// <summary>The figure that the player of the running level plays. None while the next level is built.</summary>
    public static SController? PlayerFigure { get => field.Exists() ? field : null; set; }

    /// <summary>Other figures' hands may hold on to it.</summary>
    public bool CanBeGrabbed = true;
    public SAController animationController;
    public SPController physicsController;
    public SActiveAnimation activeAnimation;
    public SAIKController ikController;
    public SALerp lerpController;
    public EquipmentPlayerHolder equipmentHolder;
    public SPControllerSettings physicsControllerSettings;

    /// <summary>Only figures that think for themselves have one.</summary>
    public StickStateController? stickStateController;
    public bool StickStateControllerEnabled = true;

    /// <summary>Put on when the figure is initialised.</summary>
    public ValueRef<SkinInfo> Skin = new();

    /// <summary>What an enemy has more than others.</summary>
    public float HealthMultiplier = 1;

    /// <summary>The weight of an enemy's limbs next to those of the player.</summary>
    public float massModifier = 0.5f;

    /// <summary>A friend among the figures that think for themselves.</summary>
    public bool IsAlly;

    /// <summary>Enemies follow it with their weapons, but don't fire.</summary>
    public bool IsHidden;

    /// <summary>What it rides. Its hands hold nothing else then, and no stage takes it.</summary>
    public IMount? CurrentVehicle { get; private set; }
    public bool IsMountedOnVehicle => CurrentVehicle != null;

    public MReactiveProperty<SCState> State { get; } = new(SCState.none);
    public MReactiveProperty<StickRagdollState> RagdollState { get; } = new(StickRagdollState.Ragdoll);

    /// <summary>Of the last initialisation.</summary>
    public PInitSettings currentInitSettings { get; private set; }

    public SOrientation Orientation
    {
        get;
        private set
        {
            bool turns = SUtils.ToInt(field) != SUtils.ToInt(value);
            field = value;
            if (turns)
                animationController.MirrorPose();
            if (turns && State.Value == SCState.physics)
                physicsController.TurnAround();
            animationController.FlipSprites();
            physicsController.FlipSprites();
        }
    } = SOrientation.right;

    /// <summary>Whether the player wants his figure to hold on by itself.</summary>
    internal static bool IsPlayerAutoGrabEnabled => Prefs.Int("autoGrab", 1) == 1;

    public bool IsPlayer => PlayerFigure == this;

    /// <summary>Alive, in free flight, and in no level that is won or lost.</summary>
    public bool IsFree => State.Value == SCState.physics && condition == SCondition.alive && IStickLevel.Current is not { IsPlaying: false };

    public StickModel CurrentModel => State.Value is SCState.animation or SCState.p_to_a ? StickModel.Animation : StickModel.Physics;
    public ISLimbsHolder CurrentLimbsHolder => CurrentModel == StickModel.Animation ? animationController : physicsController;

    public Box GetBounds() => CurrentLimbsHolder.GetBounds();
    public Color GetBoundsColor() => IsPlayer || IsAlly ? BoundsColors.Green : BoundsColors.Red;

    /// <summary>The body that is seen.</summary>
    public ISLimbsHolder GetVisibleLimbs() => physicsController.IsVisible ? physicsController : animationController;

    public ISLimb GetLimb(string limbName) =>
        (State.Value is SCState.physics or SCState.shoot_mode ? physicsController.GetLimbs() : animationController.GetLimbs())[SUtils.GetLimb(limbName)];

    /// <summary>The chest, which stands for the whole figure.</summary>
    public SceneObject GetCurrentRootT() => GetLimb("spine1").GetTransform();

    /// <summary>What must be inside a zone for the figure to be there.</summary>
    public SceneObject[] GetZoneTrackers() => [animationController.GetLimb("spine0")!.GetTransform(), animationController.GetLimb("head")!.GetTransform()];

    /// <summary>A second time it begins anew, but nothing doubles.</summary>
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

    /// <summary>Switches the ragdoll on or off: its pictures, its weight and its colliders. It lets go of what it held.</summary>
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

    /// <summary>Lets go of whatever it hangs on.</summary>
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

    /// <summary>Wears what the player wears now.</summary>
    public void UpdateSkin()
    {
        equipmentHolder.EquipAnimationController();
        equipmentHolder.EquipPhysicsController();
    }

    /// <summary>Shows the figure as its player has dressed it.</summary>
    public void UpdatePreview()
    {
        _log.Info($"UpdatePreview {State.Value}");
        UpdateSkin();
        if (State.Value is not (SCState.physics or SCState.animation))
            return;
        ShowSAnimationObjectGraphics(State.Value == SCState.animation);
        ShowSPhysicsObjectGraphics(State.Value == SCState.physics);
    }

    /// <summary>The dead hold no pose and grab nothing: they fall as they are.</summary>
    protected override void OnFixedStep()
    {
        if (State.Value != SCState.physics || condition == SCondition.dead)
            return;
        if (physicsControllerSettings.useActiveAnimation)
            activeAnimation.StepAnimation();
        if (physicsControllerSettings.useAutoGrab)
            physicsController.StepGrab();
        if (isHeld)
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
        currentInitSettings = currentInitSettings with { jointParamsState = owner == StickmanOwnerType.Player ? SPController.PlayerJoints : JointsParamsState.strong_2_joint };
    }

    /// <summary>Lets go of the animation, wherever the figure is.</summary>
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
