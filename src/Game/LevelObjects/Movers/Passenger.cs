namespace Mirevale.LevelObjects.Movers;

/// <summary>How the player behaves in a lift: he stands where he looks out, and gets up again if he is knocked over.</summary>
public class Passenger : Component
{
    /// <summary>In metres, from the middle of the lift.</summary>
    const float Place = 0.5f;

    /// <summary>In game seconds: for so long he lies.</summary>
    const double Lying = 0.8;

    double _stoodAt = double.NegativeInfinity;

    protected override void OnFrame()
    {
        if (SController.Played is not { IsFree: true } figure)
            return;
        string clip = figure.GetCurrentRootT().Position.X < Object.Position.X + Place ? Moves.Walking : Moves.Standing;
        bool stands = figure.RagdollState.Value == StickRagdollState.Walk;
        if (stands)
            _stoodAt = Clock.Now;
        if (stands ? figure.animationController.anim.State() != clip : Clock.Now > _stoodAt + Lying)
            figure.moves.Walk(clip, lean: 0);
    }
}
