using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>The campaign's opening. After the plane crash, the player hangs from a tree by one leg, watches the bandits, then drops onto the first stage.</summary>
public class CutsceneHelper : OpeningCutscene
{
    public float PlaneCrashLength = 3.4f;   // seconds, real time
    public Body PlayerLegPinPoint;
    public float PalyerPingSpring = 4000;

    SpringJoint? _holdPlayerJoint;

    static SController Player => SPlayer.instance.controller;

    static StageController RunStage => LevelController.instance.InitializationStage;

    protected override IEnumerable<After> Prepare()
    {
        PinPlayer();
        Animator.Play("Crash_0");
        Overlay.EnableFullblack(false);   // the night scene starts out black anyway
        yield return After.RealSeconds(PlaneCrashLength);
    }

    protected override void OnFinished()
    {
        _holdPlayerJoint?.Destroy();
        Player.isImmobilized = false;
        RunStage.Object.Active = true;
        LevelController.instance.LoadStage(RunStage);
        base.OnFinished();
    }

    /// <summary>Hangs the player up by one leg. The figure has to leave its stage first, because a spring can only hold a ragdoll.</summary>
    void PinPlayer()
    {
        LevelController.instance.CurrentStage.Value?.RemoveStick();
        RunStage.Object.Active = false;
        Player.SwitchToRagdoll();
        Player.physicsController.AlignToAnimation(Player);
        Player.movement.GoLimp();
        Player.isImmobilized = true;
        _holdPlayerJoint = Player.physicsController.GetPhysicsLimb("rleg2")!.t.Add(new SpringJoint
        {
            OtherBody = PlayerLegPinPoint, Anchor = default, OtherAnchor = default, Max = 0.05f, Stiffness = PalyerPingSpring, Damper = 0.1f,
        });
    }
}
