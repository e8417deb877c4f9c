using Korvo.Audio;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>A roly-poly doll that always gets up again, then says its name.</summary>
public class Zidedaza : Component
{
    const float FallenAngle = 45,   // degrees from upright
        UprightAngle = 12,   // degrees from upright
        MaxRestingSpin = 0.6f;   // radians per second
    const float BubbleTime = 1.6f;   // seconds

    static readonly Vector2 BubbleOffset = new(0.2f, 1);   // from the base of the doll to the start of the speech bubble

    public Body Body;
    public AudioInfoSO VoiceSound;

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
        AudioManager.Instance.PlayAt(VoiceSound, Object.Position);
        var bubble = Assets.Get<Template>("Prefabs/Stick/SpeechBubble")!.Create<StickDialogueDrawer>();
        bubble.FollowOffset = BubbleOffset;
        bubble.Draw(new(Game.Localization.Get("prop.name.Zidedaza"), Sprite: null, Object, BubbleTime));
    }
}
