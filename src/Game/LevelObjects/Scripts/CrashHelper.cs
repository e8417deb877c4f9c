using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Movers;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Whoever lands on the wing throws off the bandit at its other end, watches him fly, and only then gets up.</summary>
public class CrashHelper : LevelHelper
{
    /// <summary>In game seconds: from the landing to the splash.</summary>
    const float FlightTime = 2.8f;

    /// <summary>Of a step aside, in metres a second and game seconds.</summary>
    const float StepSpeed = 5, StepTime = 0.8f;

    /// <summary>From the player to the middle of the view. He lies at its left, the splash comes at its right.</summary>
    static readonly Vector2 ViewOffset = new(14.8f, 2.4f);

    public Ressort? Catapult;
    public SEnemy? Bandit;

    /// <summary>Has seen the other one fly.</summary>
    public SEnemy? Witness;

    /// <summary>Where the player gets up.</summary>
    public SceneObject? WayOn;

    Routine? _watchRoutine;

    [SceneCall]
    public void Land()
    {
        if (_watchRoutine is not { IsOver: false })
            _watchRoutine = Run(Watch());
    }

    /// <summary>He doesn't wait for whoever comes flying.</summary>
    [SceneCall]
    public void StepAside() => Run(MakeRoom(Witness!.controller));

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ =>
    {
        _watchRoutine?.Stop();
        WayOn!.Active = false;
    });

    IEnumerator<After> Watch()
    {
        SController bandit = Bandit!.controller;
        if (bandit.condition == SCondition.alive)
        {
            Catapult!.ActivateSpring();
            yield return After.Seconds(Catapult.ressortDelay);
            bandit.PlayScreamSound();
            bandit.movement.Walk();
            ShowView(new() { target = PlayerSpine, targetCamSize = 11.5f, offset = ViewOffset, inTransitionTime = 0.6f, followTime = FlightTime - 0.6f, outTransitionTime = 0.8f });
            yield return After.Seconds(FlightTime);
        }
        WayOn!.Active = true;
    }

    static IEnumerator<After> MakeRoom(SController bandit)
    {
        bandit.PlayScreamSound();
        bandit.movement.Walk();
        for (double timeLeft = StepTime; timeLeft > 0 && bandit.condition == SCondition.alive; timeLeft -= Clock.Step)
        {
            bandit.physicsController.LimbsRbAction(static limb => limb.Velocity = limb.Velocity with { X = StepSpeed });
            yield return After.Step;
        }
        bandit.movement.Walk(FigureMovement.StandClip);
    }
}
