namespace Mirevale.LevelObjects.Onlookers;

/// <summary>Swims in a pond, snaps up whoever falls in, and spits him to where it was told. Its origin is the water under its mouth.</summary>
public class PondFrog : Component
{
    /// <summary>Above the water, in metres: there it catches and holds his chest, so that not even his feet can drown.</summary>
    const float BiteHeight = 1.8f;

    /// <summary>The share of the way to its mouth by which it draws him in a second.</summary>
    const float Suction = 12;

    /// <summary>In game seconds: how soon it is below whoever falls.</summary>
    const float Swiftness = 0.12f;

    /// <summary>To both sides of where it waits, in metres.</summary>
    public float Reach = 3;

    /// <summary>Where it spits.</summary>
    public SceneObject? Goal;

    /// <summary>From its mouth to the top of the way there, in metres.</summary>
    public float Arc = 13;
    public Jaws Jaws;

    Vector2 _home;
    float _speed;
    Routine? _meal;

    protected override void OnStarted() => _home = Object.Position;

    protected override void OnFixedStep()
    {
        if (_meal is { IsOver: false } || SController.Played is not { IsFree: true } player)
            return;
        Vector2 victim = player.GetCurrentRootT().Position - _home;
        bool isAbove = Math.Abs(victim.X) < Reach;
        Object.Position = Object.Position with { X = Smooth.Damp(ref _speed, Object.Position.X, _home.X + (isAbove ? victim.X : 0), Swiftness, Clock.Delta) };
        if (isAbove && victim.Y < BiteHeight && player.physicsController.GetRootVelocity().Y < 0)
            _meal = Run(Swallow(player));
    }

    IEnumerator<After> Swallow(SController player)
    {
        SPController figure = player.physicsController;
        Object.Position = Object.Position with { X = figure.GetRootT().Position.X };
        Jaws.Swallow();
        for (double left = Jaws.ChewingTime; left > 0 && player.IsFree; left -= Clock.Step)
        {
            Vector2 way = Object.Position + new Vector2(0, BiteHeight) - figure.GetRootT().Position;
            figure.LimbsRbAction(limb => limb.Velocity = Suction * way);
            yield return After.Step;
        }
        Jaws.Spit();
        if (player.State.Value != SCState.physics)
            yield break;   // he went back to his checkpoint
        figure.ThrowTo(Goal!.Position, Arc);
    }

    [Template("Prefabs/LevelObjects/PondFrog")]
    static SceneObject Build()
    {
        var frog = new PondFrog { Jaws = Jaws.Build("Props/pond#frog-open", -48, "Props/pond#frog", swelling: new(0.25f, -0.15f)) };
        return new("PondFrog") { frog, frog.Jaws.Object };
    }
}
