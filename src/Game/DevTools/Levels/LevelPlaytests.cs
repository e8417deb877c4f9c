using Mirevale.Gameplay;

namespace Mirevale.DevTools.Levels;

/// <summary>Shows what levels are like for those who don't know them.</summary>
static class LevelPlaytests
{
    const int PlayCount = 7;

    /// <summary>In the order in which players meet them.</summary>
    internal static IEnumerable<string> AllLevels => Game.contentManager.PlayModeInfos.Where(static mode => mode is { Display: true, LevelsGroup: not null })
        .OrderBy(static mode => mode.Order).SelectMany(static mode => mode.LevelsGroup!.levels).Select(static level => level.Id).Prepend(Game.TutorialScene);

    /// <summary>Seven beginners play it, or all levels, and each gives up after four minutes. At 30 frames a second they are comparable.</summary>
    [Command("levels.try")]
    static async Task Playtest(string level)
    {
        foreach (string id in level == "all" ? AllLevels : [level])
        {
            var wins = new List<PlaytestResult>();
            for (int i = 1; i <= PlayCount; i++)
                wins.Add(await new NoviceBot(i).Play(id));
            EngineLog.Info($"{id}: {wins.Count(static win => win.IsWon)} of {PlayCount} won, half of them within {Median(wins):0} s, {wins.Count(static win => win.Stars.Count == 3)} with all stars\n{string.Join('\n', wins)}");
        }
    }

    /// <summary>What seven beginners collect in a minigame.</summary>
    [Command("minigames.try")]
    static async Task PlaytestMinigame(string level)
    {
        var banknotes = new List<int>();
        for (int i = 1; i <= PlayCount; i++)
        {
            PlaytestResult win = await new NoviceBot(i).Play(level);
            banknotes.Add(LevelController.instance.MapItemController.BanknoteCount);
            EngineLog.Info($"{level} {i}: {banknotes[^1]} banknotes, {win.Seconds:0} s, lay at most {win.LongestIdle}, health {LevelController.instance.Player.controller.healthPercent:0.00}");
        }
        EngineLog.Info($"{level}: half of them collect {banknotes.Order().ElementAt(PlayCount / 2)} banknotes or more");
    }

    /// <summary>So many minutes of one level, or of each, with the space bar alone: somebody who knows no other key must never think that the game has stopped.</summary>
    [Command("levels.tap")]
    static async Task Tap(string level, float minutes)
    {
        foreach (string id in level == "all" ? AllLevels : [level])
        {
            IReadOnlyList<string> dead = await new SpaceBarBot(id, seed: 1).Play(60 * minutes);
            EngineLog.Info($"{id}: space was dead {dead.Count} times\n{string.Join('\n', dead)}");
        }
    }

    /// <summary>Whoever gave up counts as later than all others.</summary>
    static double Median(List<PlaytestResult> wins) => wins.Select(static win => win.IsWon ? win.Seconds : double.PositiveInfinity).Order().ElementAt(PlayCount / 2);
}
