using Mirevale.Gameplay.Stages;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Animation.Blend;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Stick.Core;

/// <summary>One stick figure. It has two bodies, a skeleton that plays clips and a ragdoll that obeys physics, and decides which of them lives.</summary>
[NotBuilt]
public partial class SController : Component
{
    JumpArgs _cachedJumpArgs = new();

    /// <summary>Other figures' hands may hold on to it.</summary>
    public bool CanBeGrabbed = true;
    public SAController animationController;
    public SPController physicsController;
    public SActiveAnimation activeAnimation;
    public SAIKController ikController;
    public SPControllerSettings physicsControllerSettings;

    /// <summary>A friend among the figures that think for themselves.</summary>
    public bool IsAlly;

    public MReactiveProperty<SCState> State { get; } = new(SCState.none);
    public MReactiveProperty<StickRagdollState> RagdollState { get; } = new(StickRagdollState.Ragdoll);

    /// <summary>Of the last initialisation.</summary>
    public PInitSettings currentInitSettings { get; private set; }

    /// <summary>−1, 0 or 1: how the player turns the figure.</summary>
    public int torqueInput { get; private set; }

    /// <summary>Given the name of the stunt.</summary>
    public event Action<string>? OnStuntPlayed;

    public SOrientation Orientation
    {
        get;
        private set
        {
            field = value;
            animationController.FacePictures();
            physicsController.FacePictures();
        }
    } = SOrientation.right;

    public StickModel CurrentModel => State.Value is SCState.animation or SCState.p_to_a ? StickModel.Animation : StickModel.Physics;
    public ISLimbsHolder CurrentLimbsHolder => CurrentModel == StickModel.Animation ? animationController : physicsController;

    /// <summary>The body that is seen.</summary>
    public ISLimbsHolder GetVisibleLimbs() => physicsController.IsVisible ? physicsController : animationController;

    public ISLimb GetLimb(string limbName) =>
        (State.Value is SCState.physics or SCState.shoot_mode ? physicsController.GetLimbs() : animationController.GetLimbs())[SUtils.GetLimb(limbName)];

    /// <summary>The chest, which stands for the whole figure.</summary>
    public SceneObject GetCurrentRootT() => GetLimb("spine1").GetTransform();

    /// <summary>What must be inside a zone for the figure to be there.</summary>
    public SceneObject[] GetZoneTrackers() => [animationController.GetLimb("spine0")!.GetTransform(), animationController.GetLimb("head")!.GetTransform()];

    public void InitializeWithSettings(PInitSettings settings)
    {
        currentInitSettings = settings;
        EngineLog.Info($"InitializeWithSettings{settings.ownerType}");
        Orientation = settings.orientation;
        foreach (SPhysicsLimb limb in physicsController.physicsLimbs)
            Listen(limb);
        State.Value = settings.ownerType == StickmanOwnerType.AI ? SCState.physics : SCState.animation;
        animationController.Initialize();
        physicsController.InitializePhysics(settings);
        if (settings.applyAnimationControllerPose)
            activeAnimation.InitializeWithPose(settings);
        ShowCurrentModel();
    }

    public void SetState(SCState state) => State.Value = state;
    public void SetOrientation(SOrientation orientation) => Orientation = orientation;

    public void SetTorqueInput(int dir) => torqueInput = dir;

    /// <summary>Turns the figure as strongly as it can where it is; 1 is clockwise.</summary>
    public void ApplyTorque(int direction) => physicsController.ApplyControllTorque(direction,
        physicsController.isGrabbing ? ControllTorqueType.hanging : physicsController.isGrounded ? ControllTorqueType.ground : ControllTorqueType.air);

    /// <summary>The jump itself comes at the end of the take-off.</summary>
    public void PerformJump(JumpArgs args)
    {
        _cachedJumpArgs = args;
        animationController.PlayJumpAnimation(args.angleIsGlobal ? args.jumpAngle : Utils.ClampAngle360(args.jumpAngle - args.stageRotation));
    }

    /// <summary>The last moment of the take-off: from here on the figure flies.</summary>
    public void PerformJumpCallback()
    {
        BecomeRagdoll();
        animationController.PlayStunt("stunt_stretch_0");
        physicsController.AlignToAnimation(this);
        physicsController.AddJumpForce(_cachedJumpArgs);
    }

    public void PerformRunJump(RunJumpArgs args)
    {
        BecomeRagdoll();
        ikController.ActivateIK(false, SOrientation.none);
        PlayStunt("stunt_stretch_0", 0.2f);
        physicsController.AlignToAnimation(this);
        physicsController.AddRunJumpForce(args);
    }

    /// <summary>Only a ragdoll plays a stunt: it strives for the pose.</summary>
    public void PlayStunt(string name, float transitionTime)
    {
        if (State.Value != SCState.physics)
            return;
        animationController.PlayStunt(name, transitionTime);
        OnStuntPlayed?.Invoke(name);
    }

    public void PlayStuntHard(string name) => animationController.PlayStunt(name);

    /// <summary>Switches the ragdoll on or off: its pictures, its weight and its colliders.</summary>
    public void EnableSPhysicsObject(bool enable)
    {
        physicsController.ShowAllGraphics(enable);
        foreach (SPhysicsLimb limb in physicsController.physicsLimbs)
        {
            limb.SetIsKinematic(!enable);
            limb.col.Enabled = enable;
        }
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

    protected override void OnFixedStep()
    {
        if (State.Value != SCState.physics)
            return;
        if (physicsControllerSettings.useActiveAnimation)
            activeAnimation.StepAnimation();
        if (physicsControllerSettings.useStabilization)
            physicsController.StabilizeStickman();
    }

    /// <summary>Once, however often the figure is initialised.</summary>
    void Listen(SPhysicsLimb limb)
    {
        limb.OnLimbCollision -= OnLimbCollision;
        limb.OnLimbCollision += OnLimbCollision;
        limb.OnGetDamage -= OnLimbGetDamage;
        limb.OnGetDamage += OnLimbGetDamage;
    }

    void BecomeRagdoll()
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
