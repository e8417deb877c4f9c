using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Fairground;

/// <summary>Seems to carry something, until it is let go. Its origin is where its ropes are tied.</summary>
public class Balloon : Component
{
    const float FlightTime = 6;

    static readonly Vector2 FlightOffset = new(5, 40);

    Vector2 _startPosition;

    [SceneCall]
    public void FlyAway() => Object.TweenPosition(_startPosition + FlightOffset, FlightTime).With(Ease.InSine);

    /// <summary>Until then whoever made it may place it.</summary>
    protected override void OnStarted()
    {
        _startPosition = Object.Position;
        this.Listen<OnInGameRestartEvent>(_ => ReturnToStart());
    }

    void ReturnToStart()
    {
        Tween.Stop(Object);
        Object.Position = _startPosition;
    }

    [Template("Prefabs/LevelObjects/Balloon")]
    static SceneObject Build() => new("Balloon") { new Balloon(), LevelParts.Picture("Props/raft#balloon", -70) };
}
