using Korvo.Audio;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.LevelObjects.Buildings;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Whoever jumps too short needn't aim again, and a jetty drops before the edge: from its end it is less far. Its origin is the edge.</summary>
public class TutorialHelper : LevelHelper
{
    const int MaxJetties = 3;

    /// <summary>Of a jetty, in metres.</summary>
    const float JettyLength = 4.6f, PostLength = 3, DropHeight = 12;

    /// <summary>The last one is springy: whoever still only taps the key gets across from there.</summary>
    const float SpringJumpMultiplier = 1.45f;

    /// <summary>In game seconds, and how it trembles then, in degrees.</summary>
    const float FallTime = 0.6f, SettlingTime = 0.7f, TrembleAngle = 4;

    public RunStageController? RunUp;
    public AudioInfoSO Sound = LevelParts.EffectSound("HitWood");

    int _jettyCount;

    [SceneCall]
    public void KeepAim() => RunUp!.defaultJumpAngle = RunUp.JumpAngle;

    [SceneCall]
    public void BuildOn()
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
            RunUp!.jumpForceMultiplier = SpringJumpMultiplier;
    }

    void Land(SceneObject jetty)
    {
        foreach (SceneObject end in new[] { RunUp!.startFlag, RunUp.endFlag })
            end.Position += new Vector2(JettyLength, 0);
        jetty.PunchAngle(TrembleAngle, SettlingTime);
        AudioManager.Instance.PlayAt(Sound, jetty.Position);
        EffectsManager.instance.SummonParticle<DustParticle>(jetty.Position, 90);
    }
}
