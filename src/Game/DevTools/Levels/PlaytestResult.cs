using Mirevale.Gameplay;

namespace Mirevale.DevTools.Levels;

/// <summary>What came of somebody's first play of a level.</summary>
/// <param name="Seconds">Real ones, until he won or gave up.</param>
/// <param name="Stars">None if he didn't win.</param>
sealed record PlaytestResult(double Seconds, int Attempts, int Deaths, LongestIdleTracker LongestIdle, IReadOnlyList<LevelStarType> Stars)
{
    public bool IsWon => Stars.Count > 0;

    public override string ToString() =>
        $"{(IsWon ? "won" : "gave up")} after {Seconds:0} s, {Attempts} tries, {Deaths} deaths, lay at most {LongestIdle}{(IsWon ? $": {string.Join(", ", Stars)}" : "")}";
}
