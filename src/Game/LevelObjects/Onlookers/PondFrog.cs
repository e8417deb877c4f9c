namespace Mirevale.LevelObjects.Onlookers;

/// <summary>A pond frog that catches a falling player and spits them out towards its goal. The origin is on the water below its mouth.</summary>
public class PondFrog : Component
{
    const float BiteHeight = 1.8f;   // metres above the water; high enough to keep the figure from drowning
    const float PullFactor = 12;   // pull towards the mouth, in m/s per metre of distance
    const float FollowTime = 0.12f;   // seconds the frog takes to get below a falling player

    public float Reach = 3;   // metres the frog can move to either side
    public SceneObject? Goal;   // where the frog aims when it spits out the player
    public float Arc = 13;   // metres from its mouth to the top of the player's flight
    public Jaws Jaws;

    Vector2 _homePosition;
    float _velocity;
    Routine? _swallowRoutine;

    protected override void OnStarted() => _homePosition = Object.Position;

    protected override void OnFixedStep()
    {
        if (_swallowRoutine is { IsOver: false } || SController.PlayerFigure is not { IsFree: true } player)
            return;
        Vector2 playerOffset = player.GetCurrentRootT().Position - _homePosition;
        bool isAbove = Math.Abs(playerOffset.X) < Reach;
        Object.Position = Object.Position with { X = DampedSpring.MoveTowards(ref _velocity, Object.Position.X, _homePosition.X + (isAbove ? playerOffset.X : 0), FollowTime, Clock.Delta) };
        if (isAbove && playerOffset.Y < BiteHeight && player.physicsController.GetRootVelocity().Y < 0)
            _swallowRoutine = Run(Swallow(player));
    }

    IEnumerator<After> Swallow(SController player)
    {
        SPController figure = player.physicsController;
        Object.Position = Object.Position with { X = figure.GetRootT().Position.X };
        Jaws.Swallow();
        for (double timeLeft = Jaws.ChewingTime; timeLeft > 0 && player.IsFree; timeLeft -= Clock.Step)
        {
            Vector2 offset = Object.Position + new Vector2(0, BiteHeight) - figure.GetRootT().Position;
            figure.LimbsRbAction(limb => limb.Velocity = PullFactor * offset);
            yield return After.Step;
        }
        Jaws.Spit();
        if (player.State.Value != SCState.physics)
            yield break;   // the player has already returned to the checkpoint
        figure.LaunchTo(Goal!.Position, Arc);
    }

    [Template("Prefabs/LevelObjects/PondFrog")]
    static SceneObject Build()
    {
        var frog = new PondFrog { Jaws = Jaws.Build("Props/pond#frog-open", -48, "Props/pond#frog", biteScale: new(0.25f, -0.15f)) };
        return new("PondFrog") { frog, frog.Jaws.Object };
    }
}
