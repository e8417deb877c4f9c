using Mirevale.LevelObjects.Triggers;

namespace Mirevale.LevelObjects;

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
}
