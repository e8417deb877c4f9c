namespace Mirevale.Audio;

/// <summary>Plays a screen's own music instead of the menu music. An extra layer fades in at exciting moments.</summary>
public class LocationMusic : Component
{
    const float FadeTime = 0.8f;   // seconds

    public AudioSource BaseLayer, BusyLayer;
    public bool IsBusy;   // whether the extra layer should be audible

    protected override void OnEnabled()
    {
        MusicManager.Instance.MuteMusic(true);
        AudioSource.PlayTogether(BaseLayer, BusyLayer).Forget();
    }

    protected override void OnDisabled() => MusicManager.Instance.MuteMusic(!Game.IsMenu);

    protected override void OnFrame() => BusyLayer.Volume = Math.Clamp(BusyLayer.Volume + (IsBusy ? 1 : -1) * Clock.RealDelta / FadeTime, 0, 1);

    /// <param name="busyLayer">The name of the extra layer, if any.</param>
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
