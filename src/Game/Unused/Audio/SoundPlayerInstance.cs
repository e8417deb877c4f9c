namespace Mirevale.Unused.Audio;

/// <summary>Plays a sound once or in a loop, and then returns to its pool.</summary>
public class SoundPlayerInstance : EnginePoolObject
{
    const float ReturnDelay = 0.5f;   // seconds from the end of the sound until it returns to the pool

    public AudioSource AudioSource;

    public bool pushed { get; private set; }   // whether this object has returned to its pool

    public void PlaySoundOnce(Sound clip, SoundPlaySettings settings)
    {
        Play(clip, settings, loop: false);
        float duration = clip.Length / settings.pitch + ReturnDelay;
        if (settings.unscaledTime)
            this.WaitRealtime(ForcePush, duration);
        else
            this.Wait(ForcePush, duration);
    }

    public void PlaySoundLoop(Sound clip, SoundPlaySettings settings) => Play(clip, settings, loop: true);

    public void ForcePush()
    {
        if (pushed)
            return;
        pushed = true;
        Push();
    }

    void Play(Sound clip, SoundPlaySettings settings, bool loop)
    {
        pushed = false;
        Object.Position = settings.position;
        AudioSource.Sound = clip;
        AudioSource.Loop = loop;
        AudioSource.Volume = settings.volume;
        AudioSource.Pitch = settings.pitch;
        AudioSource.Spatial = settings.spatialBlend > 0;
        AudioSource.Near = settings.minDistance;
        AudioSource.Far = settings.maxDistance;
        AudioSource.Group = AudioMixerManager.instance.GetGroup(settings.mixerGroup).Name;
        AudioSource.Play();
    }
}
