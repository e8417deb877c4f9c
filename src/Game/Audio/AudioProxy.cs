namespace Korvo.Audio;

/// <summary>Lets a level's events play sounds.</summary>
public class AudioProxy : Component
{
    public AudioPlayArgs PlayArgs = new();

    [SceneCall]
    public void Play(AudioInfoSO info) => AudioManager.Instance.Play(info, PlayArgs);
}
