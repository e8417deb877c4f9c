namespace Mirevale.LevelObjects.Movers;

/// <summary>How the player behaves in a lift: he stands where he looks out, and gets up again if he is knocked over.</summary>
public class Passenger : Component
{
    /// <summary>In metres, from the middle of the lift.</summary>
    const float StandingX = 0.5f;

    /// <summary>In game seconds: for so long he lies.</summary>
    const double GetUpDelay = 0.8;

    double _lastStandingTime = double.NegativeInfinity;

    protected override void OnFrame()
    {
        if (SController.PlayerFigure is not { IsFree: true } figure)
            return;
        string clip = figure.GetCurrentRootT().Position.X < Object.Position.X + StandingX ? FigureMovement.WalkClip : FigureMovement.StandClip;
        bool isStanding = figure.RagdollState.Value == StickRagdollState.Walk;
        if (isStanding)
            _lastStandingTime = Clock.Now;
        if (isStanding ? figure.animationController.anim.State() != clip : Clock.Now > _lastStandingTime + GetUpDelay)
            figure.movement.Walk(clip, lean: 0);
    }
}
