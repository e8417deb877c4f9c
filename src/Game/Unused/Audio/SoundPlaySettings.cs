namespace Mirevale.Unused.Audio;

public class SoundPlaySettings
{
    public float volume = 1;
    public float pitch = 1;
    public Vector2 position;
    public float spatialBlend = 1;   // at 0, the sound is equally loud everywhere
    public bool unscaledTime;   // whether the duration is measured in real time
    public float minDistance = 15;
    public float maxDistance = 40;
    public EAudioMixerGroup mixerGroup = EAudioMixerGroup.Master;
}
