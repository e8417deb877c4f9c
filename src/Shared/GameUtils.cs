namespace Tolvar.Shared;

public static class GameUtils
{
    /// <summary>The host may bring its own clock.</summary>
    public static TimeProvider Time = TimeProvider.System;

    public static long CalculatePlatformCut(long amount) => amount * GameCommon.PlatformCutPercent / 100;

    /// <summary>Whole days since 1970, by UTC.</summary>
    /// <param name="time">In place of the host's.</param>
    public static int GetCurrentDayIndex(TimeProvider? time = null) => ((time ?? Time).GetUtcNow() - DateTimeOffset.UnixEpoch).Days;
}
