using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Movers;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Catapults a bandit into the river when the player lands nearby. Shows the bandit's flight before the player's figure can get up.</summary>
public class BanditCatapult : LevelHelper
{
    const float FlightTime = 2.8f;   // seconds from the launch to the splash
    const float StepSpeed = 5,   // m/s
        StepTime = 0.8f;   // seconds

    static readonly Vector2 ViewOffset = new(14.8f, 2.4f);   // from the player to the centre of the view, which has the splash on the right

    public Ressort? Catapult;
    public SEnemy? Bandit;
    public SEnemy? Witness;   // a bandit on the far bank
    public SceneObject? StageEntrance;   // where the player's figure gets up; inactive until the bandit's flight is over

    Routine? _flightRoutine;

    [SceneCall]
    public void Land()
    {
        if (_flightRoutine is not { IsOver: false })
            _flightRoutine = Run(ShowBanditFlight());
    }

    /// <summary>Makes the witness step aside for the player, who is about to land on the far bank.</summary>
    [SceneCall]
    public void StepAside() => Run(MakeRoom(Witness!.controller));

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ =>
    {
        _flightRoutine?.Stop();
        StageEntrance!.Active = false;
    });

    IEnumerator<After> ShowBanditFlight()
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
        StageEntrance!.Active = true;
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
