using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Fairground;

/// <summary>A balloon that appears to hold something up and flies away when released. The origin is where its ropes are tied.</summary>
public class Balloon : Component
{
    const float FlightTime = 6;

    static readonly Vector2 FlightOffset = new(5, 40);

    Vector2 _startPosition;

    [SceneCall]
    public void FlyAway() => Object.TweenPosition(_startPosition + FlightOffset, FlightTime).With(Ease.InSine);

    protected override void OnStarted()
    {
        _startPosition = Object.Position;   // not in OnCreated, because the level may still move the balloon after that
        this.Listen<OnInGameRestartEvent>(_ => ReturnToStart());
    }

    void ReturnToStart()
    {
        Tween.Stop(Object);
        Object.Position = _startPosition;
    }

    [Template("Prefabs/LevelObjects/Balloon")]
    static SceneObject Build() => new("Balloon") { new Balloon(), LevelParts.CreatePicture("Props/raft#balloon", -70) };
}
