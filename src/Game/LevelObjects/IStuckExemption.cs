namespace Mirevale.LevelObjects;

/// <summary>Something in a level for which whoever lies still may be waiting: then he isn't stuck.</summary>
public interface IStuckExemption
{
    /// <summary>It may well carry him on, or shows him how he gets on himself.</summary>
    bool IsPlayerWaiting { get; }
}
