using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>A mouth that snaps shut on a figure, chews it and opens again.</summary>
public class Jaws : Component
{
    public const float ChewingTime = 0.7f;   // seconds
    const int ClosedOrder = 80;   // in front of figures, so the chewed figure is half hidden

    public SpriteVisual Open, Closed;
    public Vector2 BiteScale;   // how far chewing squeezes the mouth, as a fraction of its size
    public AudioInfoSO SwallowSound = LevelParts.GetLevelSound("Gulp"), SpitSound = LevelParts.GetLevelSound("Burp");

    public void Swallow() => SetOpen(isOpen: false, SwallowSound);
    public void Spit() => SetOpen(isOpen: true, SpitSound);

    void SetOpen(bool isOpen, AudioInfoSO sound)
    {
        (Open.Enabled, Closed.Enabled) = (isOpen, !isOpen);
        Tween.Complete(Object);
        Object.PunchScale(BiteScale, ChewingTime, vibrato: 6);
        AudioManager.Instance.PlayAt(sound, Object.Position);
    }

    /// <param name="openOrder">The draw order of the open mouth. It has to be behind figures that fall in.</param>
    public static Jaws Build(string openPicture, int openOrder, string closedPicture, Vector2 biteScale, float size = 1)
    {
        var jaws = new Jaws { Open = LevelParts.CreatePicture(openPicture, openOrder), Closed = LevelParts.CreatePicture(closedPicture, ClosedOrder), BiteScale = biteScale };
        jaws.Closed.Enabled = false;
        _ = new SceneObject("jaws", scale: new(size)) { jaws, jaws.Open, jaws.Closed };
        return jaws;
    }
}
