namespace Mirevale.Unused.Audio;

/// <summary>Plays a bare clip, once or until it is returned to its pool.</summary>
public class SoundPlayerInstance : EnginePoolObject
{
    /// <summary>Seconds from the end of a clip to the return.</summary>
    const float Rest = 0.5f;

    public AudioSource AudioSource;

    /// <summary>It has gone back to the pool.</summary>
    public bool pushed { get; private set; }

    public void PlaySoundOnce(Sound clip, SoundPlaySettings s)
    {
        Play(clip, s, loop: false);
        float duration = clip.Length / s.pitch + Rest;
        if (s.unscaledTime)
            this.WaitRealtime(ForcePush, duration);
        else
            this.Wait(ForcePush, duration);
    }

    public void PlaySoundLoop(Sound clip, SoundPlaySettings s) => Play(clip, s, loop: true);

    public void ForcePush()
    {
        if (pushed)
            return;
        pushed = true;
        Push();
    }

    void Play(Sound clip, SoundPlaySettings s, bool loop)
    {
        pushed = false;
        Object.Position = s.position;
        AudioSource.Sound = clip;
        AudioSource.Loop = loop;
        AudioSource.Volume = s.volume;
        AudioSource.Pitch = s.pitch;
        AudioSource.Spatial = s.spatialBlend > 0;
        AudioSource.Near = s.minDistance;
        AudioSource.Far = s.maxDistance;
        AudioSource.Group = AudioMixerManager.instance.GetGroup(s.mixerGroup).Name;
        AudioSource.Play();
    }
}
