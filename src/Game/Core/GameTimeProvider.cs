namespace Mirevale.Core;

/// <summary>Makes the shared library use the game's clock, which scripts can change.</summary>
sealed class GameTimeProvider : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => Clock.UtcNow;

    [AtStart]
    static void Begin() => GameUtils.Time = new GameTimeProvider();
}
