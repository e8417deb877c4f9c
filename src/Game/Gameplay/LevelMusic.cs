namespace Mirevale.Gameplay;

/// <summary>Plays the music for the level's world. The drums fade in while an enemy is alert and after a win.</summary>
public class LevelMusic : Component
{
    const float FadeInTime = 1, FadeOutTime = 4;

    /// <summary>The name of the level's music, or null for the music of its world.</summary>
    public string? Theme;
    public AudioSource BaseLayer;

    /// <summary>Additional layers of the same track. They keep playing even while silent, to stay in sync.</summary>
    public AudioSource Drums, Finale;

    /// <summary>Whether to fade in the finale layer, if the track has one.</summary>
    public bool IsFinale;

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => Begin());

    protected override void OnFrame()
    {
        if (!BaseLayer.IsPlaying)
            return;
        Fade(Drums, GameSystem.inst.IsAnyEnemyAlert() || GameSystem.inst.Result == GameResult.Win);
        Fade(Finale, IsFinale);
    }

    /// <summary>Switches to another track and plays it from the beginning. Does nothing if that track is already playing.</summary>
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
        foreach (AudioSource layer in new[] { BaseLayer, Drums, Finale })
            layer.Stop();
    }

    static void Fade(AudioSource layer, bool isAudible) => layer.Volume = Math.Clamp(layer.Volume + Clock.RealDelta / (isAudible ? FadeInTime : -FadeOutTime), 0, 1);

    void Begin()
    {
        string theme = Theme ?? $"{GameSystem.inst.CurrentLevelInfo.worldType}";
        (BaseLayer.Sound, Drums.Sound, Finale.Sound) = (GetSound("tune"), GetSound("foes"), GetSound("last"));
        AudioSource.PlayTogether(BaseLayer, Drums, Finale).Forget();

        Sound? GetSound(string name) => Assets.Has<Sound>($"Audio/Music/{theme}#{name}") ? Assets.Get<Sound>($"Audio/Music/{theme}#{name}") : null;
    }
}
