using Mirevale.Gameplay;

namespace Mirevale.DevTools.Levels;

/// <summary>The result of a bot's attempt at a level.</summary>
/// <param name="Seconds">How long it took the bot to win or give up, in real time.</param>
/// <param name="Stars">The stars the bot earned. Empty if it didn't win.</param>
sealed record PlaytestResult(double Seconds, int Attempts, int Deaths, LongestIdleTracker LongestIdle, IReadOnlyList<LevelStarType> Stars)
{
    public bool IsWon => Stars.Count > 0;

    public override string ToString() =>
        $"{(IsWon ? "won" : "gave up")} after {Seconds:0} s, {Attempts} attempts, {Deaths} deaths, longest idle {LongestIdle}{(IsWon ? $": {string.Join(", ", Stars)}" : "")}";
}
