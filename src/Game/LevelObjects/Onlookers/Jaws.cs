using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>A mouth that snaps shut on whoever falls in, chews him, and opens again.</summary>
public class Jaws : Component
{
    /// <summary>In game seconds.</summary>
    public const float ChewingTime = 0.7f;

    /// <summary>Of figures: half of its meal looks out of it.</summary>
    const int ClosedOrder = 75;

    public SpriteVisual Open, Closed;

    /// <summary>How a bite squeezes it, as a share of its size.</summary>
    public Vector2 BiteScale;
    public AudioInfoSO SwallowSound = LevelParts.LevelSound("Gulp"), SpitSound = LevelParts.LevelSound("Burp");

    public void Swallow() => Bite(isOpen: false, SwallowSound);
    public void Spit() => Bite(isOpen: true, SpitSound);

    void Bite(bool isOpen, AudioInfoSO sound)
    {
        (Open.Enabled, Closed.Enabled) = (isOpen, !isOpen);
        Tween.Complete(Object);
        Object.PunchScale(BiteScale, ChewingTime, vibrato: 6);
        AudioManager.Instance.PlayAt(sound, Object.Position);
    }

    /// <param name="order">Of the open mouth, behind whoever falls in.</param>
    public static Jaws Build(string open, int order, string closed, Vector2 swelling, float size = 1)
    {
        var jaws = new Jaws { Open = LevelParts.Picture(open, order), Closed = LevelParts.Picture(closed, ClosedOrder), BiteScale = swelling };
        jaws.Closed.Enabled = false;
        _ = new SceneObject("jaws", scale: new(size)) { jaws, jaws.Open, jaws.Closed };
        return jaws;
    }
}
