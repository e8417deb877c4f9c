using Korvo.Audio;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>An animal or a person beside the way who looks after the player, and starts up with a cry when he comes flying. Its origin is the ground under it; its picture looks to the right.</summary>
public class Onlooker : Component, ITriggerListener
{
    const float HopTime = 0.5f, Reach = 2.2f;

    /// <summary>In game seconds, from one fright to the next.</summary>
    const float Calm = 1.2f;

    /// <summary>It doesn't turn round for whoever is nearly above it.</summary>
    const float Above = 0.5f;

    static readonly Vector2 Stretch = new(-0.2f, 0.25f);

    /// <summary>How high it hops, in metres.</summary>
    public float Hop = 0.6f;
    public SpriteVisual Picture;
    public AudioInfoSO? Cry;

    double _calmAt;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.GetInParents<SController>() is { IsPlayer: true })
            StartUp();
    }

    [SceneCall]
    public void StartUp()
    {
        if (Clock.Now < _calmAt)
            return;
        _calmAt = Clock.Now + Calm;
        Tween.Complete(Picture.Object);
        Picture.Object.PunchScale(Stretch, HopTime, vibrato: 4);
        Tween.Value(Picture.Object, -1, 1, HopTime, t => Picture.Object.LocalPosition = new(0, (1 - t * t) * Hop)).With(Ease.Linear);
        AudioManager.Instance.PlayAt(Cry, Object.Position);
    }

    protected override void OnFrame()
    {
        if (SController.Played is { } player && Object.ToLocal(player.GetCurrentRootT().Position).X is var side && Math.Abs(side) > Above)
            Picture.Object.Flipped = side < 0;
    }

    [Template("Prefabs/LevelObjects/Onlooker")]
    static SceneObject Build()
    {
        var onlooker = new Onlooker { Picture = new() { Order = -45 } };
        return new("Onlooker", layer: "zone") { onlooker, new SceneObject("picture") { onlooker.Picture }, new Collider(Shape.Circle(Reach, new(0, 0.5f))) { IsTrigger = true } };
    }
}
