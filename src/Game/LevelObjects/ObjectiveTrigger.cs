namespace Mirevale.LevelObjects;

/// <summary>Something that must happen to win.</summary>
[NotBuilt]
public class ObjectiveTrigger : Component
{
    public MReactiveProperty<bool> IsActivated { get; } = new(false);
}
