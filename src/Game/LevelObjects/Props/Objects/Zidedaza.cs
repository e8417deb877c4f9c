using Korvo.Audio;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>All its weight is in its foot: it always gets up again. Then it says its name.</summary>
public class Zidedaza : Component
{
    /// <summary>In degrees from upright, and radians a second.</summary>
    const float FallenAngle = 45, UprightAngle = 12, MaxRestingSpin = 0.6f;

    /// <summary>In game seconds.</summary>
    const float BubbleTime = 1.6f;

    /// <summary>Where its bubble begins, above its foot.</summary>
    static readonly Vector2 BubbleOffset = new(0.2f, 1);

    public Body Body;
    public AudioInfoSO Voice;

    bool _isDown;

    protected override void OnFixedStep()
    {
        float lean = Math.Abs(Geometry.NormalizeAngle(Object.Angle));
        if (lean > FallenAngle)
            _isDown = true;
        else if (_isDown && lean < UprightAngle && Math.Abs(Body.Spin) < MaxRestingSpin)
            SayName();
    }

    void SayName()
    {
        _isDown = false;
        AudioManager.Instance.PlayAt(Voice, Object.Position);
        var bubble = Assets.Get<Template>("Prefabs/Stick/SpeechBubble")!.Create<StickDialogueDrawer>();
        bubble.FollowOffset = BubbleOffset;
        bubble.Draw(new(Game.Localization.Get("prop.name.Zidedaza"), Sprite: null, Object, BubbleTime));
    }
}
