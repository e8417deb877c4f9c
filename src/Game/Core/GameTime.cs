namespace Mirevale.Core;

/// <summary>Lets the shared library read the game's clock, which a script may set.</summary>
sealed class GameTime : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => Clock.UtcNow;

    [AtStart]
    static void Begin() => GameUtils.Time = new GameTime();
}
