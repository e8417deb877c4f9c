namespace Mirevale.LevelObjects.Triggers;

/// <summary>Who sets off a trigger.</summary>
public enum TriggerSource
{
    None = 0,
    Player = 1,
    Enemy = 2,
    Rigidbody = 3,
}
