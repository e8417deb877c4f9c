namespace Mirevale.Unused.Audio;

public class SoundPlaySettings
{
    public float volume = 1;
    public float pitch = 1;
    public Vector2 position;

    /// <summary>0 is heard everywhere alike.</summary>
    public float spatialBlend = 1;

    /// <summary>It ends in real time.</summary>
    public bool unscaledTime;
    public float minDistance = 15;
    public float maxDistance = 40;
    public EAudioMixerGroup mixerGroup = EAudioMixerGroup.Master;
}
