using Mirevale.Gameplay;

namespace Mirevale.DevTools.Levels;

/// <summary>Lets bots play levels to find out how beginners would do.</summary>
static class LevelPlaytests
{
    const int PlaysPerLevel = 7;

    /// <summary>All levels outside campaigns and minigames, in the order players reach them.</summary>
    internal static IEnumerable<string> AllLevels => Game.contentManager.PlayModeInfos.Where(static mode => mode is { Display: true, LevelsGroup: not null })
        .OrderBy(static mode => mode.Order).SelectMany(static mode => mode.LevelsGroup!.levels).Select(static level => level.Id).Prepend(Game.TutorialScene);

    /// <summary>Simulates seven beginners, who each play a level for up to four minutes. `level` can also be "all". Run the game at 30 frames per second to get comparable results.</summary>
    [Command("levels.try")]
    static async Task Playtest(string level)
    {
        foreach (string id in level == "all" ? AllLevels : [level])
        {
            var results = new List<PlaytestResult>();
            for (int i = 1; i <= PlaysPerLevel; i++)
                results.Add(await new NoviceBot(i).Play(id));
            EngineLog.Info($"{id}: {results.Count(static result => result.IsWon)} of {PlaysPerLevel} won, {results.Count(static result => result.Stars.Count == 3)} with all stars, median time {GetMedianTime(results):0} s\n{string.Join('\n', results)}");
        }
    }

    /// <summary>Simulates seven beginners playing a minigame and logs how many banknotes they collect.</summary>
    [Command("minigames.try")]
    static async Task PlaytestMinigame(string level)
    {
        var banknotes = new List<int>();
        for (int i = 1; i <= PlaysPerLevel; i++)
        {
            PlaytestResult result = await new NoviceBot(i).Play(level);
            banknotes.Add(LevelController.instance.MapItemController.BanknoteCount);
            EngineLog.Info($"{level} {i}: {banknotes[^1]} banknotes, {result.Seconds:0} s, longest idle {result.LongestIdle}, health {LevelController.instance.Player.controller.healthPercent:0.00}");
        }
        EngineLog.Info($"{level}: median of {banknotes.Order().ElementAt(PlaysPerLevel / 2)} banknotes");
    }

    /// <summary>Plays a level with nothing but the space bar, because players who don't know any other key must never think the game has frozen. `level` can also be "all".</summary>
    [Command("levels.spacebar")]
    static async Task PlayWithSpaceBar(string level, float minutes)
    {
        foreach (string id in level == "all" ? AllLevels : [level])
        {
            IReadOnlyList<string> idlePeriods = await new SpaceBarBot(id, seed: 1).Play(60 * minutes);
            EngineLog.Info($"{id}: the space bar had no effect {idlePeriods.Count} times\n{string.Join('\n', idlePeriods)}");
        }
    }

    /// <summary>Returns the median time to win. Bots that gave up count as slower than all others.</summary>
    static double GetMedianTime(List<PlaytestResult> results) => results.Select(static result => result.IsWon ? result.Seconds : double.PositiveInfinity).Order().ElementAt(PlaysPerLevel / 2);
}
