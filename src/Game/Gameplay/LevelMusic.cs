namespace Mirevale.Gameplay;

/// <summary>Plays the music for the level's world. The drums fade in while an enemy is alert and after a win.</summary>
public class LevelMusic : Component
{
    const float FadeInTime = 1, FadeOutTime = 4;

    /// <summary>Overrides the world's music.</summary>
    public string? Theme;
    public AudioSource Tune;

    /// <summary>Additional layers of the same track. They keep playing even while silent, to stay in sync.</summary>
    public AudioSource Drums, Finale;

    /// <summary>Whether to fade in the finale layer, if the track has one.</summary>
    public bool IsFinale;

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => Begin());

    protected override void OnFrame()
    {
        if (!Tune.IsPlaying)
            return;
        Fade(Drums, GameSystem.inst.IsAnyEnemyAlert() || GameSystem.inst.Result == GameResult.Win);
        Fade(Finale, IsFinale);
    }

    /// <summary>Switches to another track and plays it from the beginning. Does nothing if it's already playing.</summary>
    [SceneCall]
    public void ChangeTo(string theme)
    {
        if (theme == Theme)
            return;
        Theme = theme;
        Stop();
        Begin();
    }

    public void Stop()
    {
        foreach (AudioSource voice in new[] { Tune, Drums, Finale })
            voice.Stop();
    }

    static void Fade(AudioSource voice, bool isHeard) => voice.Volume = Math.Clamp(voice.Volume + Clock.RealDelta / (isHeard ? FadeInTime : -FadeOutTime), 0, 1);

    void Begin()
    {
        string theme = Theme ?? $"{GameSystem.inst.CurrentLevelInfo.worldType}";
        (Tune.Sound, Drums.Sound, Finale.Sound) = (Voice("tune"), Voice("foes"), Voice("last"));
        AudioSource.PlayTogether(Tune, Drums, Finale).Forget();

        Sound? Voice(string name) => Assets.Has<Sound>($"Audio/Music/{theme}#{name}") ? Assets.Get<Sound>($"Audio/Music/{theme}#{name}") : null;
    }
}
