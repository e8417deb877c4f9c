namespace Mirevale.LevelObjects.Goals;

/// <summary>An objective that is complete once <see cref="Activate"/> has been called.</summary>
public class ObjectiveTrigger : Component
{
    public float Delay;   // seconds from the call until the objective is complete
    public bool Realtime = true;   // whether the delay ignores slow motion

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
