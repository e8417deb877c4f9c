using Korvo.Audio;
using Mirevale.LevelObjects.Onlookers;

namespace Mirevale.LevelObjects.Items;

/// <summary>Looks at whoever comes near, and quacks at him. It also blinks.</summary>
public class Duck : Component
{
    /// <summary>In seconds.</summary>
    const float BlinkInterval = 2.7f, BlinkTime = 0.13f, FlightTime = 0.9f;

    static readonly Vector2 QuackInterval = new(1.6f, 3.2f);

    /// <summary>Out of sight, in metres.</summary>
    static readonly Vector2 FlightOffset = new(5, 12);

    public HeadTracker Gaze;
    public SceneObject Torso;
    public SpriteVisual Eyelid;
    public AudioInfoSO QuackAudioInfo;

    double _nextQuackTime;

    /// <summary>Something loud chases it away, until the level begins anew.</summary>
    [SceneCall]
    public void Flee()
    {
        if (!Object.ActiveInScene)
            return;
        Quack();
        Object.SetParent(null);   // of who held it nothing may be left
        Object.TweenPosition(Object.Position + FlightOffset, FlightTime).With(Ease.InQuad).Then(() => Object.Active = false);
    }

    protected override void OnFrame()
    {
        Eyelid.Enabled = Clock.Now % BlinkInterval < BlinkTime;
        if (Gaze.SeesPlayer && Clock.Now > _nextQuackTime)
            Quack();
    }

    void Quack()
    {
        _nextQuackTime = Clock.Now + MRandom.Range(QuackInterval);
        AudioManager.Instance.PlayAt(QuackAudioInfo, Object.Position);
        Tween.Complete(Torso);
        Torso.PunchScale(new(0.1f, -0.14f), 0.35f, vibrato: 4);
    }
}
