using Korvo.Audio;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>An animal or a person beside the way who looks after the player, and starts up with a cry when he comes flying. Its origin is the ground under it; its picture looks to the right.</summary>
public class Onlooker : Component, ITriggerListener
{
    const float HopTime = 0.5f, TriggerRadius = 2.2f;

    /// <summary>In game seconds, from one fright to the next.</summary>
    const float StartleCooldown = 1.2f;

    /// <summary>It doesn't turn round for whoever is nearly above it.</summary>
    const float TurnThreshold = 0.5f;

    static readonly Vector2 StartleScale = new(-0.2f, 0.25f);

    /// <summary>How high it hops, in metres.</summary>
    public float Hop = 0.6f;
    public SpriteVisual Picture;
    public AudioInfoSO? Cry;

    double _nextStartleTime;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.GetInParents<SController>() is { IsPlayer: true })
            StartUp();
    }

    [SceneCall]
    public void StartUp()
    {
        if (Clock.Now < _nextStartleTime)
            return;
        _nextStartleTime = Clock.Now + StartleCooldown;
        Tween.Complete(Picture.Object);
        Picture.Object.PunchScale(StartleScale, HopTime, vibrato: 4);
        Tween.Value(Picture.Object, -1, 1, HopTime, t => Picture.Object.LocalPosition = new(0, (1 - t * t) * Hop)).With(Ease.Linear);
        AudioManager.Instance.PlayAt(Cry, Object.Position);
    }

    protected override void OnFrame()
    {
        if (SController.PlayerFigure is { } player && Object.ToLocal(player.GetCurrentRootT().Position).X is var offset && Math.Abs(offset) > TurnThreshold)
            Picture.Object.Flipped = offset < 0;
    }

    [Template("Prefabs/LevelObjects/Onlooker")]
    static SceneObject Build()
    {
        var onlooker = new Onlooker { Picture = new() { Order = -45 } };
        return new("Onlooker", layer: "zone") { onlooker, new SceneObject("picture") { onlooker.Picture }, new Collider(Shape.Circle(TriggerRadius, new(0, 0.5f))) { IsTrigger = true } };
    }
}
