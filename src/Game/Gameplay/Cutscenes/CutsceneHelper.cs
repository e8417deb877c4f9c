using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>A crash at night. Then the player hangs in a tree by one leg, sees what he sees, and falls on his feet.</summary>
public class CutsceneHelper : OpeningCutscene
{
    /// <summary>In real seconds.</summary>
    public float PlaneCrashLength = 3.4f;
    public Body PlayerLegPinPoint;
    public float PalyerPingSpring = 4000;

    SpringJoint? _holdPlayerJoint;

    static SController Player => SPlayer.instance.controller;

    static StageController RunStage => LevelController.instance.InitializationStage;

    protected override IEnumerable<After> Prepare()
    {
        PinPlayer();
        Animator.Play("Crash_0");
        Overlay.EnableFullblack(false);   // the night begins as black
        yield return After.RealSeconds(PlaneCrashLength);
    }

    protected override void OnFinished()
    {
        _holdPlayerJoint?.Destroy();
        Player.isHeld = false;
        RunStage.Object.Active = true;
        LevelController.instance.LoadStage(RunStage);
        base.OnFinished();
    }

    /// <summary>On his stage he is an animation, which no spring can hold.</summary>
    void PinPlayer()
    {
        LevelController.instance.CurrentStage.Value?.RemoveStick();
        RunStage.Object.Active = false;
        Player.BecomeRagdoll();
        Player.physicsController.AlignToAnimation(Player);
        Player.moves.Slacken();
        Player.isHeld = true;
        _holdPlayerJoint = Player.physicsController.GetPhysicsLimb("rleg2")!.t.Add(new SpringJoint
        {
            OtherBody = PlayerLegPinPoint, Anchor = default, OtherAnchor = default, Max = 0.05f, Stiffness = PalyerPingSpring, Damper = 0.1f,
        });
    }
}
