namespace Mirevale.Unused.Audio;

/// <summary>Lets the sound of its object come and go softly.</summary>
public class AudioFader : Component
{
    AudioSource _audioSource;
    Routine? _fade;

    public bool FadeInOnEnable = true;

    /// <summary>In game seconds.</summary>
    public float FadeDuration = 1;
    public Curve FadeCurve = new(new(0, 0, 0, 0), new(1, 1, 0, 0));
    public float TargetVolume = 1;

    public void FadeIn() => FadeTo(TargetVolume);

    public void FadeOut() => FadeTo(0);

    /// <summary>Takes the place of a fade that still goes on.</summary>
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

    /// <summary>A source that was switched off is silent.</summary>
    protected override void OnEnabled()
    {
        _audioSource.Play();
        if (FadeInOnEnable)
            FadeIn();
    }

    IEnumerator<After> Fade(float newVolume)
    {
        float start = _audioSource.Volume;
        for (float t = 0; t < FadeDuration; t += Clock.Delta)
        {
            _audioSource.Volume = float.Lerp(start, newVolume, Math.Clamp(FadeCurve.At(t / FadeDuration), 0, 1));
            yield return After.Frame;
        }
        _audioSource.Volume = newVolume;
    }
}
