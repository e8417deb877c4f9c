using Mirevale.Ui.Audio;

namespace Korvo.Audio;

/// <summary>Plays every sound of the game.</summary>
[NotBuilt]
public class AudioManager : SinglentonComponent<AudioManager>
{
    public static AudioManager Instance => instance;

    /// <summary>Null if the sound is refused. A looping one is stopped through what is returned.</summary>
    public AudioPlayer? Play(AudioInfoSO? info, AudioPlayArgs? args) => null;

    public AudioPlayer? Play2D(AudioInfoSO? info) => Play(info, new AudioPlayArgs());
}
