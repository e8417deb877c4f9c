namespace Mirevale.Unused.Audio;

/// <summary>Plays a random clip when its object appears.</summary>
public class SoundEffect : Component
{
    public AudioSource AudioSource;
    public bool PlayOnEnable = true;
    public List<ClipInfo> Clips = [];

    [SceneCall]
    public void Play()
    {
        if (MRandom.RandomWeight(Clips) is not { } clip)
            return;
        AudioSource.Sound = clip.Clip;
        AudioSource.Volume = clip.Volume.Draw();
        AudioSource.Pitch = clip.Pitch.Draw();
        AudioSource.Play();
    }

    protected override void OnEnabled()
    {
        if (PlayOnEnable)
            Play();
    }
}
