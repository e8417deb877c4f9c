namespace Mirevale.Audio;

/// <summary>A place with a tune of its own, in place of the menu's. A second voice joins in while something is going on there.</summary>
public class LocationMusic : Component
{
    /// <summary>In seconds, until the second voice is there, or gone.</summary>
    const float FadeTime = 0.8f;

    public AudioSource BaseLayer, BusyLayer;

    public bool IsBusy;

    protected override void OnEnabled()
    {
        MusicManager.Instance.MuteMusic(true);
        AudioSource.PlayTogether(BaseLayer, BusyLayer).Forget();
    }

    protected override void OnDisabled() => MusicManager.Instance.MuteMusic(!Game.IsMenu);

    protected override void OnFrame() => BusyLayer.Volume = Math.Clamp(BusyLayer.Volume + (IsBusy ? 1 : -1) * Clock.RealDelta / FadeTime, 0, 1);

    /// <param name="busyLayer">The name of the second voice, if there is one.</param>
    internal static LocationMusic Build(string tune, string? busyLayer = null)
    {
        var music = new LocationMusic
        {
            BaseLayer = new() { Sound = Assets.Get<Sound>($"Audio/Music/{tune}#tune"), Loop = true, Group = "Music" },
            BusyLayer = new() { Sound = busyLayer == null ? null : Assets.Get<Sound>($"Audio/Music/{tune}#{busyLayer}"), Loop = true, Group = "Music", Volume = 0 },
        };
        _ = new SceneObject("music", active: false) { music, music.BaseLayer, music.BusyLayer };
        return music;
    }
}
