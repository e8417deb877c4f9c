namespace Mirevale.Gameplay;

/// <summary>Plays the tune of the level's world for as long as the level lasts, or until another is asked for. Drums join it while an enemy is alert, and for a win.</summary>
public class LevelMusic : Component
{
    const float FadeInTime = 1, FadeOutTime = 4;

    /// <summary>In place of its world's.</summary>
    public string? Theme;
    public AudioSource Tune;

    /// <summary>They keep in step with the tune, heard or not.</summary>
    public AudioSource Drums, Finale;

    /// <summary>The last voice joins in, too, where the tune has one.</summary>
    public bool IsFinale;

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => Begin());

    protected override void OnFrame()
    {
        if (!Tune.IsPlaying)
            return;
        Fade(Drums, GameSystem.inst.IsAnyEnemyAlert() || GameSystem.inst.Result == GameResult.Win);
        Fade(Finale, IsFinale);
    }

    /// <summary>From its beginning, unless it plays already.</summary>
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
