namespace Mirevale.LevelObjects;

/// <summary>A level object the player may have to wait for. Waiting doesn't count as being stuck.</summary>
public interface IStuckExemption
{
    /// <summary>Whether the player may be waiting for this object right now.</summary>
    bool IsPlayerWaiting { get; }
}
