namespace Mirevale.LevelObjects.Triggers;

/// <summary>The kind of object that can activate a <see cref="TriggerEvent"/>.</summary>
public enum TriggerSource
{
    None = 0,
    Player = 1,
    Enemy = 2,
    Rigidbody = 3,
}
