using Korvo.Audio;
using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Ropes;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Hud;
using Mirevale.Hud.Gadgets;

namespace Mirevale.Equipment.Gadgets.Hook;

/// <summary>A grappling hook: the figure shoots a claw at something overhead and swings from the rope.</summary>
public partial class HookController : Gadget
{
    const float ClawSpeed = 120;   // m/s
    const float ArmLength = 0.6f,   // metres from the shoulder, with the arm almost fully stretched
        GroundCheckDistance = 1.3f;   // metres below the middle of the torso, enough to reach the ground in mid-stride
    const float MinViewHalfHeight = 6,   // metres
        ViewMarginAbove = 1.5f,   // metres above the claw
        ViewMarginBelow = 5.5f;   // metres below the hands, leaving room for the body and the buttons

    public Body hookHandle;
    public Pendulum Pendulum;

    /// <summary>The claw while it's in flight. Once it has latched on, the first anchor's sprite is shown instead.</summary>
    public SceneObject Claw;
    public AudioInfoSO ShotSound;
    public AudioInfoSO LatchSound;
    public Template ScreenTemplate;

    GadgetScreen_Hook? _screen;

    /// <summary>Whether the slow-motion close-up that follows latching on is still running.</summary>
    bool _isCloseUpActive;

    SPController Ragdoll => Stick.physicsController;

    public override bool CanEquip(SController stick) => CanEquip(stick, out _);

    /// <summary>Returns whether the figure is in mid-air with something to latch on to. `hit` is where the claw would land.</summary>
    public bool CanEquip(SController stick, out RayHit hit)
    {
        hit = default;
        return base.CanEquip(stick) && !stick.physicsController.isGrounded && !IsStandingOnGround(stick.physicsController) && TryAim(stick, out hit);
    }

    /// <summary>Returns whether the figure is on its legs with ground below. Without the ground check, a figure at the top of a swing would also count as standing.</summary>
    static bool IsStandingOnGround(SPController body) => body.IsOnFeet && Physics.Raycast(body.GetRootT().Position, -Vector2.UnitY, GroundCheckDistance, body.groundedLayerMask, out _);

    /// <summary>Ends the slow motion and the close-up. Called as soon as the player uses the hook's controls.</summary>
    public void EndCloseUp()
    {
        if (!_isCloseUpActive)
            return;
        _isCloseUpActive = false;
        SlowmotionManager.InstanceIfExist?.StopSlowmotion();
        if (CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.StopTempFollow();
    }

    protected override void OnEquip()
    {
        base.OnEquip();
        TryAim(Stick, out RayHit hit);
        AddAnchor(baseRopeAnchorTemplate, hit.Collider, hit.Point + hit.Normal * ropeRadius, Geometry.AngleOf(-hit.Normal));
        _anchors[0].T.Active = false;
        Vector2 shoulder = Ragdoll.GetPhysicsLimb("rarm1")!.t.Position;
        Claw.Position = hookHandle.Object.Position = shoulder + Geometry.Normalize(hit.Point - shoulder) * ArmLength;
        hookHandle.Velocity = Ragdoll.GetRootVelocity();
        AttachToHands(hookHandle.Object, hookHandle.Object.Position);
        EffectsManager.Vibrate(HapticPreset.SoftImpact);
        AudioManager.Instance.PlayAt(ShotSound, Claw.Position);
        ReelSound.Play();
    }

    /// <summary>Releases the rope, and sends the claw back to the figure.</summary>
    protected override void OnUnequip()
    {
        base.OnUnequip();
        HideControls();
        hookHandle.Object.Destroy();
        Claw.Active = true;
        ClearAnchors();
    }

    protected override void OnDestroyed() => HideControls();

    protected override void OnFixedStep()
    {
        base.OnFixedStep();
        if (IsHeld && !_anchors[0].IsValid)
            Ragdoll.Ungrab();
        else if (IsActive)
            UpdateRope();
        else if (IsHeld)
            MoveClawToAnchor();
        else
            MoveClawBack();
    }

    protected override void OnLateFrame() => DrawRope();

    void MoveClawToAnchor()
    {
        if (!MoveClawTo(_anchors[0].Position))
            return;
        Claw.Active = false;
        _anchors[0].T.Active = true;
        AttachTether();
        AudioManager.Instance.PlayAt(LatchSound, Claw.Position);
        EffectsManager.instance.SummonParticle<DustParticle>(Claw.Position, _anchors[0].T.Angle + 180, useDelay: true);
        if (Stick.IsPlayer && GameplayUI.inst.Exists())
            ShowControls();
    }

    void MoveClawBack()
    {
        if (MoveClawTo(Ragdoll.GetRootT().Position))
            Object.Destroy();
    }

    /// <summary>Moves the claw one step closer to the target, and returns whether it has arrived.</summary>
    bool MoveClawTo(Vector2 target)
    {
        Vector2 offset = target - Claw.Position;
        float step = ClawSpeed * Clock.Step;
        Claw.Position = offset.Length() <= step ? target : Claw.Position + Geometry.Normalize(offset) * step;
        return offset.Length() <= step;
    }

    void ShowControls()
    {
        _isCloseUpActive = true;
        Vector2 ropeVector = _anchors[0].Position - hookHandle.Object.Position;
        float viewHalfHeight = Math.Max(MinViewHalfHeight, (ViewMarginAbove + ropeVector.Y + ViewMarginBelow) / 2);
        CameraFollow.inst!.TempFollow(new()
        {
            target = hookHandle.Object, offset = new(ropeVector.X / 2, viewHalfHeight - ViewMarginBelow), targetCamSize = viewHalfHeight,
            inTransitionTime = 0.3f, followTime = 0.75f, outTransitionTime = 1, useTimeDelta = false,
        });
        SlowmotionManager.instance.CreateSlowmotion(new() { targetTimeScaleValue = 0.1f, transitionInDuration = 0.5f, targetTimeScaleDuration = 1.5f, transitionOutDuration = 0.5f });
        _screen = GameplayUI.inst.InstantiateControlScreen<GadgetScreen_Hook>(ScreenTemplate);
        _screen.Setup(this);
        _screen.Init();
        GameplayUI.inst.PushControlScreen(_screen);
    }

    void HideControls()
    {
        EndCloseUp();
        if (_screen.Exists() && GameplayUI.inst.Exists())
            GameplayUI.inst.PopControlScreen(_screen, destroy: true);
    }
}
