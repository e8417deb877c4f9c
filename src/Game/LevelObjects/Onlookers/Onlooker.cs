using Korvo.Audio;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>An animal or person that watches the player, and jumps up with a cry when they fly past. The origin is on the ground, and the sprite has to face right.</summary>
public class Onlooker : Component, ITriggerListener
{
    const float HopTime = 0.5f,   // seconds
        TriggerRadius = 2.2f;   // metres
    const float StartleCooldown = 1.2f;   // seconds
    const float TurnThreshold = 0.5f;   // metres; the onlooker doesn't turn while the player is almost directly above

    static readonly Vector2 StartleScale = new(-0.2f, 0.25f);

    public float HopHeight = 0.6f;   // metres
    public SpriteVisual Picture;
    public AudioInfoSO? Cry;

    double _nextStartleTime;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.GetInParents<SController>() is { IsPlayer: true })
            Startle();
    }

    [SceneCall]
    public void Startle()
    {
        if (Clock.Now < _nextStartleTime)
            return;
        _nextStartleTime = Clock.Now + StartleCooldown;
        Tween.Complete(Picture.Object);
        Picture.Object.PunchScale(StartleScale, HopTime, vibrato: 4);
        Tween.Value(Picture.Object, -1, 1, HopTime, t => Picture.Object.LocalPosition = new(0, (1 - t * t) * HopHeight)).With(Ease.Linear);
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
