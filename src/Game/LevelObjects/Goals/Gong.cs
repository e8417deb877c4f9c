using Mirevale.LevelObjects.Triggers;

namespace Mirevale.LevelObjects.Goals;

/// <summary>Rings and swings when the player flies into it.</summary>
public class Gong : Component
{
    const float Swing = 24, SwingTime = 2.5f;

    /// <summary>Also tells the level.</summary>
    public TriggerEvent Touch;

    /// <summary>Hangs on its cord.</summary>
    public SceneObject Disc;
    public AudioSource Sound;

    double _restsAt;

    protected override void OnCreated() => Touch.OnEnterEvent.Add(Ring);

    /// <summary>A figure has many limbs, but strikes it once.</summary>
    void Ring()
    {
        if (Clock.Now < _restsAt)
            return;
        _restsAt = Clock.Now + SwingTime / 2;
        Tween.Complete(Disc);
        Disc.PunchAngle(Swing, SwingTime, vibrato: 3);
        Sound.Play();
    }

    /// <summary>Hangs in a frame. Its origin is the ground under it.</summary>
    [Template("Prefabs/LevelObjects/Gong")]
    static SceneObject Build()
    {
        var gong = new Gong
        {
            Touch = new() { triggerSource = TriggerSource.Player },
            Disc = new("disc", at: new(0, 2.92f)) { LevelParts.Picture("Props/palace#gong", -51) },
            Sound = LevelParts.Sound("Audio/Level#gong"),
        };
        return new("Gong")
        {
            gong, gong.Sound, gong.Disc, LevelParts.Picture("Props/palace#gong-frame", -70),
            new SceneObject("touch", layer: "zone") { gong.Touch, new Collider(Shape.Box(1.6f, 3.4f, new(0, 1.7f))) { IsTrigger = true } },
        };
    }
}
