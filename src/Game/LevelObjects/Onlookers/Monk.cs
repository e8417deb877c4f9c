using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.LevelObjects.Goals;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>Starts when somebody flies into his gong. For whoever came past it without a sound he strikes it himself, after a while.</summary>
public class Monk : Component
{
    /// <summary>In game seconds.</summary>
    const float StrikeDelay = 3, SwingTime = 0.25f, FlinchTime = 0.8f;

    /// <summary>Of his mallet, in degrees.</summary>
    const float SwingAngle = 95;

    static readonly Vector2 FlinchScale = new(0.25f, -0.3f);

    public Gong? Gong;

    /// <summary>Who stands there has come past.</summary>
    public StageController? Stage;
    public SceneObject Body, Arm;

    float _waitTime;

    protected override void OnStarted() => Gong?.OnRing.Add(Flinch);

    protected override void OnFrame()
    {
        bool shouldStrike = Gong is { HasRung: false } && Stage?.Stick != null;
        if (shouldStrike && _waitTime < StrikeDelay && (_waitTime += Clock.Delta) >= StrikeDelay)
            Arm.TweenAngle(Arm.Angle + SwingAngle, SwingTime).With(Ease.InQuad).Then(Gong!.Strike);
    }

    void Flinch()
    {
        Tween.Complete(Body);
        Body.PunchScale(FlinchScale, FlinchTime, vibrato: 4);
    }

    /// <summary>To the right of his gong. The origin is the ground under him.</summary>
    [Template("Prefabs/LevelObjects/Monk")]
    static SceneObject Build()
    {
        var monk = new Monk { Arm = new("arm", at: new(-0.1f, 1.02f)) { LevelParts.Picture("Props/palace#mallet", -66) } };
        monk.Body = new("body") { LevelParts.Picture("Props/palace#monk", -67), monk.Arm };
        return new("Monk") { monk, monk.Body };
    }
}
