namespace Mirevale.LevelObjects.Goals;

/// <summary>Something that must happen to win.</summary>
public class ObjectiveTrigger : Component
{
    /// <summary>From the call to when it counts, in seconds.</summary>
    public float Delay;

    /// <summary>The delay runs in real time, also while the game's is slow.</summary>
    public bool Realtime = true;

    public MReactiveProperty<bool> IsActivated { get; } = new(false);

    [SceneCall]
    public void Activate() => ActivateAsync().Forget();

    public async Task ActivateAsync()
    {
        if (Delay > 0)
            await (Realtime ? After.RealSeconds(Delay) : After.Seconds(Delay));
        if (this.Exists())
            IsActivated.Value = true;
    }
}
