using Korvo.Audio;
using Mirevale.LevelObjects.Onlookers;

namespace Mirevale.LevelObjects.Items;

/// <summary>Looks at whoever comes near, and quacks at him. It also blinks.</summary>
public class Duck : Component
{
    /// <summary>In seconds.</summary>
    const float BlinkEvery = 2.7f, BlinkTime = 0.13f, FlightTime = 0.9f;

    static readonly Vector2 QuackEvery = new(1.6f, 3.2f);

    /// <summary>Out of sight, in metres.</summary>
    static readonly Vector2 Flight = new(5, 12);

    public Gaze Gaze;
    public SceneObject Trunk;
    public SpriteVisual Eyelid;
    public AudioInfoSO QuackAudioInfo;

    double _nextQuack;

    /// <summary>Something loud chases it away, until the level begins anew.</summary>
    [SceneCall]
    public void Flee()
    {
        if (!Object.ActiveInScene)
            return;
        Quack();
        Object.SetParent(null);   // of who held it nothing may be left
        Object.TweenPosition(Object.Position + Flight, FlightTime).With(Ease.InQuad).Then(() => Object.Active = false);
    }

    protected override void OnFrame()
    {
        Eyelid.Enabled = Clock.Now % BlinkEvery < BlinkTime;
        if (Gaze.SeesPlayer && Clock.Now > _nextQuack)
            Quack();
    }

    void Quack()
    {
        _nextQuack = Clock.Now + MRandom.Range(QuackEvery);
        AudioManager.Instance.PlayAt(QuackAudioInfo, Object.Position);
        Tween.Complete(Trunk);
        Trunk.PunchScale(new(0.1f, -0.14f), 0.35f, vibrato: 4);
    }
}
