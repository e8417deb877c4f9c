using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.LevelObjects.Goals;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>A monk who flinches when the player flies into the gong, and strikes the gong himself if they miss it.</summary>
public class Monk : Component
{
    const float StrikeDelay = 3, SwingTime = 0.25f, FlinchTime = 0.8f;   // seconds
    const float SwingAngle = 95;   // degrees the mallet turns

    static readonly Vector2 FlinchScale = new(0.25f, -0.3f);

    public Gong? Gong;
    public StageController? Stage;   // players who reach this stage have got past the gong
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

    /// <summary>Creates a monk who stands to the right of a gong. The origin is on the ground.</summary>
    [Template("Prefabs/LevelObjects/Monk")]
    static SceneObject Build()
    {
        var monk = new Monk { Arm = new("arm", position: new(-0.1f, 1.02f)) { LevelParts.CreatePicture("Props/palace#mallet", -66) } };
        monk.Body = new("body") { LevelParts.CreatePicture("Props/palace#monk", -67), monk.Arm };
        return new("Monk") { monk, monk.Body };
    }
}
