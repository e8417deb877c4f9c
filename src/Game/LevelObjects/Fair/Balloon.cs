using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Fair;

/// <summary>Seems to carry something, until it is let go. Its origin is where its ropes are tied.</summary>
public class Balloon : Component
{
    const float FlightTime = 6;

    static readonly Vector2 Flight = new(5, 40);

    Vector2 _place;

    [SceneCall]
    public void FlyAway() => Object.TweenPosition(_place + Flight, FlightTime).With(Ease.InSine);

    /// <summary>Until then whoever made it may place it.</summary>
    protected override void OnStarted()
    {
        _place = Object.Position;
        this.Listen<OnInGameRestartEvent>(_ => ComeBack());
    }

    void ComeBack()
    {
        Tween.Stop(Object);
        Object.Position = _place;
    }

    [Template("Prefabs/LevelObjects/Balloon")]
    static SceneObject Build() => new("Balloon") { new Balloon(), LevelParts.Picture("Props/raft#balloon", -70) };
}
