namespace Mirevale.Menus.Shop;

/// <summary>The shop's tune, in place of the menu's. Its second voice joins in while the player tries on what isn't his yet.</summary>
public class ShopMusic : Component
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

    protected override void OnDisabled() => MusicManager.Instance.MuteMusic(false);

    protected override void OnFrame() => Busy.Volume = Math.Clamp(Busy.Volume + (IsBusy ? 1 : -1) * Clock.RealDelta / ChangeTime, 0, 1);

    internal static ShopMusic Build()
    {
        var music = new ShopMusic
        {
            Tune = new() { Sound = Assets.Get<Sound>("Audio/Music/Shop#tune"), Loop = true, Group = "Music" },
            Busy = new() { Sound = Assets.Get<Sound>("Audio/Music/Shop#busy"), Loop = true, Group = "Music", Volume = 0 },
        };
        _ = new SceneObject("music", active: false) { music, music.Tune, music.Busy };
        return music;
    }
}
