namespace Korvo.Audio;

/// <summary>Lets level events play sounds.</summary>
public class AudioProxy : Component
{
    public AudioPlayArgs PlayArgs = new();

    [SceneCall]
    public void Play(AudioInfoSO info) => AudioManager.Instance.Play(info, PlayArgs);
}
