namespace Mirevale.Unused.Audio;

/// <summary>Fades the sound of its object in and out.</summary>
public class AudioFader : Component
{
    AudioSource _audioSource;
    Routine? _fade;

    public bool FadeInOnEnable = true;
    public float FadeDuration = 1;   // seconds, game time
    public Curve FadeCurve = new(new(0, 0, 0, 0), new(1, 1, 0, 0));
    public float TargetVolume = 1;

    public void FadeIn() => FadeTo(TargetVolume);

    public void FadeOut() => FadeTo(0);

    /// <summary>Fades to a new volume, replacing any fade in progress.</summary>
    public void FadeTo(float newVolume)
    {
        _fade?.Stop();
        _fade = Run(Fade(newVolume));
    }

    protected override void OnCreated()
    {
        _audioSource = Get<AudioSource>()!;
        _audioSource.Volume = FadeInOnEnable ? 0 : TargetVolume;
    }

    /// <summary>Restarts the sound, because disabling the object stops it.</summary>
    protected override void OnEnabled()
    {
        _audioSource.Play();
        if (FadeInOnEnable)
            FadeIn();
    }

    IEnumerator<After> Fade(float newVolume)
    {
        float startVolume = _audioSource.Volume;
        for (float t = 0; t < FadeDuration; t += Clock.Delta)
        {
            _audioSource.Volume = float.Lerp(startVolume, newVolume, Math.Clamp(FadeCurve.Evaluate(t / FadeDuration), 0, 1));
            yield return After.Frame;
        }
        _audioSource.Volume = newVolume;
    }
}
