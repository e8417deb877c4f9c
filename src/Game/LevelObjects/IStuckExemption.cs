namespace Mirevale.LevelObjects;

/// <summary>A level object the player may have to wait for. The player doesn't count as stuck in the meantime.</summary>
public interface IStuckExemption
{
    /// <summary>Whether the player may be waiting for this object right now.</summary>
    bool IsPlayerWaiting { get; }
}
