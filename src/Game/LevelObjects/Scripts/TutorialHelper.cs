using Korvo.Audio;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.LevelObjects.Buildings;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Helps players who don't jump far enough: keeps their aim for the next attempt, and adds jetties that shorten the gap. The origin is the edge they jump from.</summary>
public class TutorialHelper : LevelHelper
{
    const int MaxJetties = 3;
    const float JettyLength = 4.6f, PostLength = 3, DropHeight = 12;   // metres
    const float LastJettyJumpMultiplier = 1.45f;   // for jumps from the last jetty, so even players who only tap the key get across
    const float FallTime = 0.6f,   // seconds
        SettlingTime = 0.7f,   // seconds
        TrembleAngle = 4;   // degrees

    public RunStageController? RunUpStage;
    public AudioInfoSO Sound = LevelParts.GetEffectSound("HitWood");

    int _jettyCount;

    [SceneCall]
    public void KeepAim() => RunUpStage!.defaultJumpAngle = RunUpStage.JumpAngle;

    [SceneCall]
    public void AddJetty()
    {
        if (_jettyCount == MaxJetties)
            return;
        var localPosition = new Vector2(_jettyCount++ * JettyLength, 0);
        SceneObject jetty = Assets.Get<Template>("Prefabs/LevelObjects/Jetty")!.Build();
        (jetty.Get<Jetty>()!.Length, jetty.Get<Jetty>()!.PostLength) = (JettyLength, PostLength);
        jetty.LocalPosition = localPosition + new Vector2(0, DropHeight);
        Object.Add(jetty);
        jetty.TweenPosition(Object.ToWorld(localPosition), FallTime).With(Ease.InQuad).Then(() => Land(jetty));
        if (_jettyCount == MaxJetties)
            RunUpStage!.jumpForceMultiplier = LastJettyJumpMultiplier;
    }

    void Land(SceneObject jetty)
    {
        foreach (SceneObject end in new[] { RunUpStage!.startFlag, RunUpStage.endFlag })
            end.Position += new Vector2(JettyLength, 0);
        jetty.PunchAngle(TrembleAngle, SettlingTime);
        AudioManager.Instance.PlayAt(Sound, jetty.Position);
        EffectsManager.instance.SummonParticle<DustParticle>(jetty.Position, 90);
    }
}
