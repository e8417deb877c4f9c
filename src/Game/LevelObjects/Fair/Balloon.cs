namespace Mirevale.LevelObjects.Fair;

/// <summary>Seems to carry something, until it is let go. Its origin is where its ropes are tied.</summary>
public class Balloon : Component
{
    const float FlightTime = 6;

    static readonly Vector2 Flight = new(5, 40);

    [SceneCall]
    public void FlyAway() => Object.TweenPosition(Object.Position + Flight, FlightTime).With(Ease.InSine);

    [Template("Prefabs/LevelObjects/Balloon")]
    static SceneObject Build() => new("Balloon") { new Balloon(), LevelParts.Picture("Props/raft#balloon", -70) };
}
