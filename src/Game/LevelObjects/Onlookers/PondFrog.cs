namespace Mirevale.LevelObjects.Onlookers;

/// <summary>Swims in a pond, snaps up whoever falls in, and spits him to where it was told. Its origin is the water under its mouth.</summary>
public class PondFrog : Component
{
    /// <summary>Above the water, in metres: there it catches and holds his chest, so that not even his feet can drown.</summary>
    const float BiteHeight = 1.8f;

    /// <summary>The share of the way to its mouth by which it draws him in a second.</summary>
    const float PullFactor = 12;

    /// <summary>In game seconds: how soon it is below whoever falls.</summary>
    const float FollowTime = 0.12f;

    /// <summary>To both sides of where it waits, in metres.</summary>
    public float Reach = 3;

    /// <summary>Where it spits.</summary>
    public SceneObject? Goal;

    /// <summary>From its mouth to the top of the way there, in metres.</summary>
    public float Arc = 13;
    public Jaws Jaws;

    Vector2 _homePosition;
    float _velocity;
    Routine? _swallowing;

    protected override void OnStarted() => _homePosition = Object.Position;

    protected override void OnFixedStep()
    {
        if (_swallowing is { IsOver: false } || SController.PlayerFigure is not { IsFree: true } player)
            return;
        Vector2 playerOffset = player.GetCurrentRootT().Position - _homePosition;
        bool isAbove = Math.Abs(playerOffset.X) < Reach;
        Object.Position = Object.Position with { X = Smooth.Damp(ref _velocity, Object.Position.X, _homePosition.X + (isAbove ? playerOffset.X : 0), FollowTime, Clock.Delta) };
        if (isAbove && playerOffset.Y < BiteHeight && player.physicsController.GetRootVelocity().Y < 0)
            _swallowing = Run(Swallow(player));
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
            yield break;   // he went back to his checkpoint
        figure.LaunchTo(Goal!.Position, Arc);
    }

    [Template("Prefabs/LevelObjects/PondFrog")]
    static SceneObject Build()
    {
        var frog = new PondFrog { Jaws = Jaws.Build("Props/pond#frog-open", -48, "Props/pond#frog", swelling: new(0.25f, -0.15f)) };
        return new("PondFrog") { frog, frog.Jaws.Object };
    }
}
