namespace Mirevale.Audio;

/// <summary>Plays a screen's own music instead of the menu music. There can be a second, more intense layer that fades in and out.</summary>
public class ScreenMusic : Component
{
    const float FadeTime = 0.8f;   // seconds

    public AudioSource BaseLayer, IntenseLayer;
    public bool IsIntense;   // whether the intense layer should be audible

    protected override void OnEnabled()
    {
        MusicManager.Instance.MuteMusic(true);
        AudioSource.PlayTogether(BaseLayer, IntenseLayer).Forget();
    }

    protected override void OnDisabled() => MusicManager.Instance.MuteMusic(!Game.IsMenu);

    protected override void OnFrame() => IntenseLayer.Volume = Math.Clamp(IntenseLayer.Volume + (IsIntense ? 1 : -1) * Clock.RealDelta / FadeTime, 0, 1);

    /// <param name="intenseLayer">The name of the intense layer, if there is one.</param>
    internal static ScreenMusic Create(string tune, string? intenseLayer = null)
    {
        var music = new ScreenMusic
        {
            BaseLayer = new() { Sound = Assets.Get<Sound>($"Audio/Music/{tune}#tune"), Loop = true, Group = "Music" },
            IntenseLayer = new() { Sound = intenseLayer == null ? null : Assets.Get<Sound>($"Audio/Music/{tune}#{intenseLayer}"), Loop = true, Group = "Music", Volume = 0 },
        };
        _ = new SceneObject("music", active: false) { music, music.BaseLayer, music.IntenseLayer };
        return music;
    }
}
