namespace Mirevale.Audio;

/// <summary>A place with a tune of its own, in place of the menu's. A second voice joins in while something is going on there.</summary>
public class PlaceMusic : Component
{
    /// <summary>In seconds, until the second voice is there, or gone.</summary>
    const float ChangeTime = 0.8f;

    public AudioSource Tune, Busy;

    public bool IsBusy;

    protected override void OnEnabled()
    {
        MusicManager.Instance.MuteMusic(true);
        AudioSource.PlayTogether(Tune, Busy).Forget();
    }

    protected override void OnDisabled() => MusicManager.Instance.MuteMusic(!Game.IsMenu);

    protected override void OnFrame() => Busy.Volume = Math.Clamp(Busy.Volume + (IsBusy ? 1 : -1) * Clock.RealDelta / ChangeTime, 0, 1);

    /// <param name="busy">The name of the second voice, if there is one.</param>
    internal static PlaceMusic Build(string tune, string? busy = null)
    {
        var music = new PlaceMusic
        {
            Tune = new() { Sound = Assets.Get<Sound>($"Audio/Music/{tune}#tune"), Loop = true, Group = "Music" },
            Busy = new() { Sound = busy == null ? null : Assets.Get<Sound>($"Audio/Music/{tune}#{busy}"), Loop = true, Group = "Music", Volume = 0 },
        };
        _ = new SceneObject("music", active: false) { music, music.Tune, music.Busy };
        return music;
    }
}
