using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.View;
using Mirevale.Hud;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>Opens a level with a crash that is only heard. Then the player hangs in a tree by one leg, sees what he sees, and falls on his feet.</summary>
public class CutsceneHelper : Cutscene
{
    public TempFollowSettings Settings = new() { inTransitionTime = 0, outTransitionTime = 0.4f };

    /// <summary>In real seconds: for how long all is black, and until the picture begins to move.</summary>
    public float PlaneCrashLength = 2.5f, StarDelay = 0.5f;

    public Body PlayerLegPinPoint;
    public float PalyerPingSpring = 4000;
    public AnimationEventListener_IntroCutscene AnimationEventListener;

    SpringJoint? _holdPlayerJoint;

    static SController Player => SPlayer.instance.controller;

    static StageController RunStage => LevelController.instance.InitializationStage;

    public void StartCutscene()
    {
        if (IsNew)
            Begin(Play());
    }

    public void OnAnimationEvent(IntroCutsceneAnimationEvent moment)
    {
        if (moment == IntroCutsceneAnimationEvent.StartGameplay)
            Finish();
        else if (moment != IntroCutsceneAnimationEvent.None)
            Overlay.EnableFullblackLerp(moment == IntroCutsceneAnimationEvent.BlackScreen, BlackScreenFade);
    }

    protected override void OnEnabled() => AnimationEventListener.OnEvent += OnAnimationEvent;

    protected override void OnDisabled() => AnimationEventListener.OnEvent -= OnAnimationEvent;

    protected override void OnFinished()
    {
        _holdPlayerJoint?.Destroy();
        Player.isHeld = false;
        RunStage.Object.Active = true;
        LevelController.instance.LoadStage(RunStage);
        GameplayUI.inst.Show(true);
    }

    IEnumerator<After> Play()
    {
        Overlay.EnableFullblack(true);
        yield return After.True(static () => Game.gameMode is { IsRunning: true });
        yield return After.Frames(2);   // until he stands on his stage, and the camera is with him
        GameplayUI.inst.Show(false);
        Root.Active = true;
        PinPlayer();
        View.Show(Settings);
        Animator.Play("Crash_0");
        yield return After.RealSeconds(PlaneCrashLength);
        Overlay.EnableActionStrips(true);
        Overlay.EnableFullblack(false);
        Animator.Play("Intro_0");
        Animator.Speed = 0;
        yield return After.RealSeconds(StarDelay);
        Animator.Speed = 1;
        yield return After.True(static () => false);   // the clip ends it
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
            Other = PlayerLegPinPoint, Anchor = default, OtherAnchor = default, Max = 0.05f, Stiffness = PalyerPingSpring, Damper = 0.1f,
        });
    }
}
