using Korvo.Audio;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.LevelObjects.Buildings;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Whoever jumps too short needn't aim again, and a jetty drops before the edge: from its end it is less far. Its origin is the edge.</summary>
public class TutorialHelper : LevelHelper
{
    const int Most = 3;

    /// <summary>Of a jetty, in metres.</summary>
    const float Length = 4.6f, Depth = 3, Height = 12;

    /// <summary>The last one is springy: whoever still only taps the key gets across from there.</summary>
    const float Spring = 1.45f;

    /// <summary>In game seconds, and how it trembles then, in degrees.</summary>
    const float FallTime = 0.6f, SettlingTime = 0.7f, Tremble = 4;

    public RunStageController? RunUp;
    public AudioInfoSO Sound = LevelParts.EffectSound("HitWood");

    int _jetties;

    [SceneCall]
    public void KeepAim() => RunUp!.defaultJumpAngle = RunUp.JumpAngle;

    [SceneCall]
    public void BuildOn()
    {
        if (_jetties == Most)
            return;
        var place = new Vector2(_jetties++ * Length, 0);
        SceneObject jetty = Assets.Get<Template>("Prefabs/LevelObjects/Jetty")!.Build();
        (jetty.Get<Jetty>()!.Length, jetty.Get<Jetty>()!.PostLength) = (Length, Depth);
        jetty.LocalPosition = place + new Vector2(0, Height);
        Object.Add(jetty);
        jetty.TweenPosition(Object.ToWorld(place), FallTime).With(Ease.InQuad).Then(() => Land(jetty));
        if (_jetties == Most)
            RunUp!.jumpForceMultiplier = Spring;
    }

    void Land(SceneObject jetty)
    {
        foreach (SceneObject end in new[] { RunUp!.startFlag, RunUp.endFlag })
            end.Position += new Vector2(Length, 0);
        jetty.PunchAngle(Tremble, SettlingTime);
        AudioManager.Instance.PlayAt(Sound, jetty.Position);
        EffectsManager.instance.SummonParticle<DustParticle>(jetty.Position, 90);
    }
}
