using Korvo.Audio;
using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Ropes;
using Mirevale.Gameplay.View;
using Mirevale.Gameplay.View.Slowmotion;
using Mirevale.Hud;
using Mirevale.Hud.Gadgets;

namespace Mirevale.Equipment.Gadgets.Hook;

/// <summary>A pistol that shoots a claw into the rock above. Whoever holds it swings from there.</summary>
public partial class HookController : Gadget
{
    /// <summary>In metres a second.</summary>
    const float ClawSpeed = 120;

    /// <summary>Nearly stretched, and from his hip to the ground between two steps, in metres.</summary>
    const float ArmLength = 0.6f, LegRoom = 1.3f;

    /// <summary>Half the height in which he and the claw are seen; what is left above the claw, and below his hands, where his body and the buttons are.</summary>
    const float CloseView = 6, Above = 1.5f, Below = 5.5f;

    public Body hookHandle;
    public Pendulum Pendulum;

    /// <summary>While it flies.</summary>
    public SceneObject Claw;
    public AudioInfoSO ShotSound;
    public AudioInfoSO BiteSound;
    public Template ScreenTemplate;

    GadgetScreen_Hook? _screen;

    /// <summary>Time goes slowly, and the bite is seen closely, until he does something.</summary>
    bool _isShown;

    SPController Ragdoll => Stick.physicsController;

    public override bool CanEquip(SController stick) => CanEquip(stick, out _);

    /// <summary>In mid-air, with something to bite above him.</summary>
    public bool CanEquip(SController stick, out RayHit bite)
    {
        bite = default;
        return base.CanEquip(stick) && !stick.physicsController.isGrounded && !Treads(stick.physicsController) && TryAim(stick, out bite);
    }

    /// <summary>There is ground below him, too: at the top of a swing he is as slow.</summary>
    static bool Treads(SPController body) => body.IsOnHisLegs && Physics.Raycast(body.GetRootT().Position, -Vector2.UnitY, LegRoom, body.groundedLayerMask, out _);

    /// <summary>He does something with it.</summary>
    public void Touch()
    {
        if (!_isShown)
            return;
        _isShown = false;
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
        PutIntoHands(hookHandle.Object, hookHandle.Object.Position);
        EffectsManager.Vibrate(HapticPreset.SoftImpact);
        AudioManager.Instance.PlayAt(ShotSound, Claw.Position);
        ReelSound.Play();
    }

    /// <summary>The claw comes back to him.</summary>
    protected override void OnUnequip()
    {
        base.OnUnequip();
        TakeControls();
        hookHandle.Object.Destroy();
        Claw.Active = true;
        ClearAnchors();
    }

    protected override void OnDestroyed() => TakeControls();

    protected override void OnFixedStep()
    {
        base.OnFixedStep();
        if (IsHeld && !_anchors[0].IsThere)
            Ragdoll.Ungrab();
        else if (IsActive)
            StepRope();
        else if (IsHeld)
            Shoot();
        else
            Return();
    }

    protected override void OnLateFrame() => DrawRope();

    void Shoot()
    {
        if (!FlyTo(_anchors[0].Position))
            return;
        Claw.Active = false;
        _anchors[0].T.Active = true;
        Hang();
        AudioManager.Instance.PlayAt(BiteSound, Claw.Position);
        EffectsManager.instance.SummonParticle<DustParticle>(Claw.Position, _anchors[0].T.Angle + 180, useDelay: true);
        if (Stick.IsPlayer && GameplayUI.inst.Exists())
            GiveControls();
    }

    void Return()
    {
        if (FlyTo(Ragdoll.GetRootT().Position))
            Object.Destroy();
    }

    /// <summary>True once the claw is there.</summary>
    bool FlyTo(Vector2 goal)
    {
        Vector2 way = goal - Claw.Position;
        float step = ClawSpeed * Clock.Step;
        Claw.Position = way.Length() <= step ? goal : Claw.Position + Geometry.Normalize(way) * step;
        return way.Length() <= step;
    }

    void GiveControls()
    {
        _isShown = true;
        Vector2 line = _anchors[0].Position - hookHandle.Object.Position;
        float size = Math.Max(CloseView, (Above + line.Y + Below) / 2);
        CameraFollow.inst!.TempFollow(new()
        {
            target = hookHandle.Object, offset = new(line.X / 2, size - Below), targetCamSize = size,
            inTransitionTime = 0.3f, followTime = 0.75f, outTransitionTime = 1, useTimeDelta = false,
        });
        SlowmotionManager.instance.CreateSlowmotion(new() { targetTimeScaleValue = 0.1f, transitionInDuration = 0.5f, targetTimeScaleDuration = 1.5f, transitionOutDuration = 0.5f });
        _screen = GameplayUI.inst.InstantiateControlScreen<GadgetScreen_Hook>(ScreenTemplate);
        _screen.Setup(this);
        _screen.Init();
        GameplayUI.inst.PushControlScreen(_screen);
    }

    void TakeControls()
    {
        Touch();
        if (_screen.Exists() && GameplayUI.inst.Exists())
            GameplayUI.inst.PopControlScreen(_screen, destroy: true);
    }
}
