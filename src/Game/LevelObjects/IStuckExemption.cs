namespace Mirevale.LevelObjects;

/// <summary>Implemented by level objects players may have to wait for, so lying still doesn't count as being stuck.</summary>
public interface IStuckExemption
{
    /// <summary>Whether the player may be waiting for this object right now.</summary>
    bool IsPlayerWaiting { get; }
}
