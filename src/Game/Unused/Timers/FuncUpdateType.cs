namespace Mirevale.Unused.Timers;

/// <summary>The part of a frame in which a function is called.</summary>
public enum FuncUpdateType
{
    PRE_UPDATE = 0,
    UPDATE = 1,
    LATE_UPDATE = 2,
    FIXED_UPDATE = 3,
}
