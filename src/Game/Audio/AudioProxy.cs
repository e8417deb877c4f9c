namespace Korvo.Audio;

/// <summary>Lets events in levels play sounds.</summary>
public class AudioProxy : Component
{
    public AudioPlayArgs PlayArgs = new();

    [SceneCall]
    public void Play(AudioInfoSO info) => AudioManager.Instance.Play(info, PlayArgs);
}
