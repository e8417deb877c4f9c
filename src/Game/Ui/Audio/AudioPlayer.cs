namespace Korvo.Audio;

/// <summary>A sound that is playing.</summary>
[NotBuilt]
public class AudioPlayer : Component
{
    public void Stop(bool push)
    {
    }

    public void Mute(bool mute)
    {
    }

    public void AttachToTransform(SceneObject transform)
    {
    }
}
