using Mirevale.Data.Content;

namespace Mirevale.Gameplay;

/// <summary>Plays the tune of the level's world for as long as the level lasts. Drums join it while an enemy is alert, and for a win.</summary>
public class LevelMusic : Component
{
    const float DrumsComeIn = 1, DrumsGoIn = 4;

    public AudioSource Tune;

    /// <summary>They keep in step with the tune, heard or not.</summary>
    public AudioSource Drums;

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => Begin(GameSystem.inst.CurrentLevelInfo.worldType));

    protected override void OnFrame()
    {
        if (!Drums.IsPlaying)
            return;
        float change = GameSystem.inst.IsAnyEnemyAlert() || GameSystem.inst.Result == GameResult.Win ? Clock.RealDelta / DrumsComeIn : -Clock.RealDelta / DrumsGoIn;
        Drums.Volume = Math.Clamp(Drums.Volume + change, 0, 1);
    }

    void Begin(WorldType world)
    {
        Tune.Sound = Assets.Get<Sound>($"Audio/Music/{world}#tune");
        Drums.Sound = Assets.Get<Sound>($"Audio/Music/{world}#foes");
        AudioSource.PlayTogether(Tune, Drums).Forget();
    }
}
