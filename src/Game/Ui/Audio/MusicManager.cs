namespace Mirevale.Ui.Audio;

[NotBuilt]
public class MusicManager : Component
{
    public static MusicManager Instance;

    public void Init() => Instance = this;

    public void PlayMusic(EMusicType type)
    {
    }

    public void MuteMusic(bool mute)
    {
    }
}
