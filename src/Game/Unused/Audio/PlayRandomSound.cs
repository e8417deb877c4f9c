namespace Mirevale.Unused.Audio;

/// <summary>Plays a random clip, optionally with a random pitch and volume.</summary>
public class PlayRandomSound : Component
{
    public List<Sound> Clips = [];
    public AudioSource AudioSource;
    public bool RandomizePitch;
    public Vector2 PitchRange = new(1);
    public bool RandomizeVolume;
    public Vector2 VolumeRange = new(1);

    [SceneCall]
    public void Play()
    {
        if (RandomizePitch)
            AudioSource.Pitch = MRandom.Range(PitchRange);
        if (RandomizeVolume)
            AudioSource.Volume = MRandom.Range(VolumeRange);
        AudioSource.Sound = MRandom.GetRandom(Clips);
        AudioSource.Play();
    }
}
