using Korvo.Stats;
using Mirevale.Data.Saving;
using Mirevale.Online.CloudSaves;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Statistics;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Online.CloudSaves;

/// <summary>Simulates players who use several computers and checks their saves.</summary>
static class CloudSaveHelper
{
    /// <summary>The simulated time, which advances with each start on any computer.</summary>
    static DateTime _now = new(2030, 6, 4, 8, 0, 0, DateTimeKind.Utc);

    /// <summary>Starts the game and signs in as the given player, or continues as the previous one.</summary>
    public static Play Start(this TestComputer computer, int? player = null, bool isOnline = true, int days = 0)
    {
        if (!isOnline)
            computer.Server.Intercept = static (call, _) =>
            {
                call.Response.StatusCode = 500;
                return Task.CompletedTask;
            };
        if (player is { } id)
            computer.SignIn(id);
        return Play.Start(new StartOptions { DataFolder = computer.DataFolder, DeveloperMode = true, Date = _now = _now.AddDays(days).AddHours(1) });
    }

    /// <summary>Starts the game, wins a level and waits until the save has been uploaded. Fails if the player is asked which save to continue.</summary>
    /// <param name="expectedWins">The wins the player should start with.</param>
    public static void WinLevel(this TestComputer computer, int player, string level, string expectedWins = "")
    {
        using Play play = computer.Start(player);
        play.Until(() => Wins == expectedWins, within: 30);
        play.Wait(10);
        Assert.Equal((expectedWins, false), (Wins, IsAskingPlayer));
        play.WinLevel(level);
        play.Wait(40);
        Assert.NotNull(Game.Data.Meta.LastCloudSaveTime);
    }

    public static void WinLevel(this Play play, string level)
    {
        LevelManager.Inst.GetLevelData(level).Wins++;
        StatManager.Instance.AddStat(EStat.LevelComplete, 1);
        play.Frames(1);
    }

    /// <summary>Chooses a save and confirms it.</summary>
    /// <param name="card">The title of the save, or null for the preselected one.</param>
    public static void ChooseSave(this Play play, string? card = null)
    {
        play.Until(static () => IsAskingPlayer, within: 60);
        play.Wait(1);
        if (card != null)
            play.Tap(card);
        play.Tap("Use this save");
        play.Wait(1);
        play.Tap("Yes", within: 1);
    }

    /// <summary>Returns the wins in each kept save, oldest first.</summary>
    public static IEnumerable<string> GetKeptWins(this TestComputer computer) => Directory.GetDirectories($"{computer.DataFolder}/{SaveFolder.Kept}").OrderBy(static folder => int.Parse(Path.GetFileName(folder)))
        .Select(static folder => GetWins(DataManager.ReadModel(File.ReadAllBytes($"{folder}/{SaveFolder.ProgressFile}"))!));

    /// <summary>The wins in the current save, by level.</summary>
    public static string Wins => Game.IsInitialized ? GetWins(Game.Data) : "";

    public static string GetWins(DataContainer_Game save) => string.Join(' ', save.Gameplay.Levels.Where(static level => level.Wins > 0).Select(static level => $"{level.Id}:{level.Wins}").Order());

    public static bool IsAskingPlayer => ScreenManager.inst.TryGetScreen(typeof(CloudSaveScreen), out _);
}
