using Korvo.Audio;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.LevelObjects.Props.Things;

/// <summary>All its weight is in its foot: it always gets up again. Then it says its name.</summary>
public class Zidedaza : Component
{
    /// <summary>In degrees from upright, and radians a second.</summary>
    const float Down = 45, Up = 12, Calm = 0.6f;

    /// <summary>In game seconds.</summary>
    const float BubbleTime = 1.6f;

    /// <summary>Where its bubble begins, above its foot.</summary>
    static readonly Vector2 Mouth = new(0.2f, 1);

    public Body Body;
    public AudioInfoSO Voice;

    bool _isDown;

    protected override void OnFixedStep()
    {
        float lean = Math.Abs(Geometry.NormalizeAngle(Object.Angle));
        if (lean > Down)
            _isDown = true;
        else if (_isDown && lean < Up && Math.Abs(Body.Spin) < Calm)
            SayName();
    }

    void SayName()
    {
        _isDown = false;
        AudioManager.Instance.PlayAt(Voice, Object.Position);
        var bubble = Assets.Get<Template>("Prefabs/Stick/SpeechBubble")!.Create<StickDialogueDrawer>();
        bubble.FollowOffset = Mouth;
        bubble.Draw(new(Game.Localization.Get("prop.name.Zidedaza"), Sprite: null, Object, BubbleTime));
    }
}
