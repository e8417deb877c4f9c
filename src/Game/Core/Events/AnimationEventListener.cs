namespace Mirevale.Core.Events;

/// <summary>Lets animation clips raise events.</summary>
public abstract class AnimationEventListener<T> : Component where T : struct, Enum
{
    public event Action<T>? OnEvent;

    [SceneCall]
    public void InvokeEvent(T animationEvent) => OnEvent?.Invoke(animationEvent);
}
