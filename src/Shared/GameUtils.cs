namespace Tolvar.Shared;

public static class GameUtils
{
    /// <summary>The clock. The game replaces it with its own.</summary>
    public static TimeProvider Time = TimeProvider.System;

    public static long CalculatePlatformCut(long amount) => amount * GameCommon.PlatformCutPercent / 100;

    /// <summary>Returns the number of whole days since 1970, in UTC.</summary>
    /// <param name="time">The clock to use instead of <see cref="Time"/>.</param>
    public static int GetCurrentDayIndex(TimeProvider? time = null) => ((time ?? Time).GetUtcNow() - DateTimeOffset.UnixEpoch).Days;
}
