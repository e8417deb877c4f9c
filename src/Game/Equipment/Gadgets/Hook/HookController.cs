using Korvo.Audio;
using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Ropes;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Hud;
using Mirevale.Hud.Gadgets;

namespace Mirevale.Equipment.Gadgets.Hook;

/// <summary>A pistol that shoots a claw into the rock above. Whoever holds it swings from there.</summary>
public partial class HookController : Gadget
{
    /// <summary>In metres a second.</summary>
    const float ClawSpeed = 120;

    /// <summary>Nearly stretched, and from his hip to the ground between two steps, in metres.</summary>
    const float ArmLength = 0.6f, GroundCheckDistance = 1.3f;

    /// <summary>Half the height in which he and the claw are seen; what is left above the claw, and below his hands, where his body and the buttons are.</summary>
    const float MinViewHalfHeight = 6, ViewMarginAbove = 1.5f, ViewMarginBelow = 5.5f;

    public Body hookHandle;
    public Pendulum Pendulum;

    /// <summary>While it flies.</summary>
    public SceneObject Claw;
    public AudioInfoSO ShotSound;
    public AudioInfoSO LatchSound;
    public Template ScreenTemplate;

    GadgetScreen_Hook? _screen;

    /// <summary>Time goes slowly, and the bite is seen closely, until he does something.</summary>
    bool _isCloseUpActive;

    SPController Ragdoll => Stick.physicsController;

    public override bool CanEquip(SController stick) => CanEquip(stick, out _);

    /// <summary>In mid-air, with something to bite above him.</summary>
    public bool CanEquip(SController stick, out RayHit hit)
    {
        hit = default;
        return base.CanEquip(stick) && !stick.physicsController.isGrounded && !IsStandingOnGround(stick.physicsController) && TryAim(stick, out hit);
    }

    /// <summary>There is ground below him, too: at the top of a swing he is as slow.</summary>
    static bool IsStandingOnGround(SPController body) => body.IsOnLegs && Physics.Raycast(body.GetRootT().Position, -Vector2.UnitY, GroundCheckDistance, body.groundedLayerMask, out _);

    /// <summary>He does something with it.</summary>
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

    /// <summary>The claw comes back to him.</summary>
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

    /// <summary>True once the claw is there.</summary>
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
        Vector2 line = _anchors[0].Position - hookHandle.Object.Position;
        float size = Math.Max(MinViewHalfHeight, (ViewMarginAbove + line.Y + ViewMarginBelow) / 2);
        CameraFollow.inst!.TempFollow(new()
        {
            target = hookHandle.Object, offset = new(line.X / 2, size - ViewMarginBelow), targetCamSize = size,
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
