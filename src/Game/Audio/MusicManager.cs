using Korvo.Audio;

namespace Mirevale.Audio;

/// <summary>Plays the menu music. Keeps playing it silently during levels, which have their own music.</summary>
public class MusicManager : Component
{
    public static MusicManager Instance;

    readonly EngineLogger _log = new("MusicManager");
    AudioPlayer _player;

    public List<KeyValue<EMusicType, AudioInfoSO>> MusicList = [new(EMusicType.Menu, AudioInfoSO.Get("MenuMusic"))];

    public void Init()
    {
        Instance = this;
        _player = Pool.Get<AudioPlayer>(AudioPlayer.PoolPath);
        _player.push_before_scene_change = false;
    }

    public void PlayMusic(EMusicType type)
    {
        if (MusicList.Find(music => music.key == type) is { } found)
            _player.Play(found.value, new AudioPlayArgs());
        else
            _log.Error($"There is no music for '{type}'.");
    }

    public void MuteMusic(bool mute) => _player.Mute(mute);

    public void StopMusic() => _player.Stop(push: false);
}
