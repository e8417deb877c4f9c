namespace Mirevale.LevelObjects.Movers;

/// <summary>Makes the player's figure walk to its place in a lift, and get up again after a fall.</summary>
public class LiftPassenger : Component
{
    const float StandingX = 0.5f;   // metres from the middle of the lift
    const double GetUpDelay = 0.8;   // seconds the figure stays on the floor after a fall

    double _lastStandingTime = double.NegativeInfinity;

    protected override void OnFrame()
    {
        if (SController.PlayerFigure is not { IsFree: true } figure)
            return;
        string clip = figure.GetCurrentRootT().Position.X < Object.Position.X + StandingX ? FigureMovement.WalkClip : FigureMovement.StandClip;
        bool isStanding = figure.RagdollState.Value == StickRagdollState.Walk;
        if (isStanding)
            _lastStandingTime = Clock.Now;
        if (isStanding ? figure.animationController.anim.GetStateName() != clip : Clock.Now > _lastStandingTime + GetUpDelay)
            figure.movement.Walk(clip, lean: 0);
    }
}
