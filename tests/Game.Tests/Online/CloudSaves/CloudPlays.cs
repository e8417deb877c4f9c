using Korvo.Stats;
using Mirevale.Data.Saving;
using Mirevale.Online.CloudSaves;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Statistics;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Online.CloudSaves;

/// <summary>What players do with their saves, and what has become of these.</summary>
static class CloudPlays
{
    /// <summary>One start comes after the other, on whatever computer.</summary>
    static DateTime _now = new(2030, 6, 4, 8, 0, 0, DateTimeKind.Utc);

    /// <summary>Where nobody is, he signs in; otherwise whoever did before plays on.</summary>
    public static Play Start(this Computer computer, int? player = null, bool online = true, int days = 0)
    {
        if (!online)
            computer.Server.Trouble = static (call, _) =>
            {
                call.Response.StatusCode = 500;
                return Task.CompletedTask;
            };
        if (player is { } id)
            computer.SignIn(id);
        return Play.Start(new StartOptions { Data = computer.Data, DeveloperMode = true, Date = _now = _now.AddDays(days).AddHours(1) });
    }

    /// <summary>Plays until his save is in the cloud, or another one was taken from there. Nobody asks him anything.</summary>
    /// <param name="before">What he finds.</param>
    public static void Win(this Computer computer, int player, string level, string before = "")
    {
        using Play play = computer.Start(player);
        play.Until(() => Wins == before, within: 30);
        play.Wait(10);
        Assert.Equal((before, false), (Wins, IsAsked));
        play.Win(level);
        play.Wait(40);
        Assert.NotNull(Game.Data.Meta.LastCloudSaveTime);
    }

    public static void Win(this Play play, string level)
    {
        LevelManager.Inst.GetLevelData(level).Wins++;
        StatManager.Instance.AddStat(EStat.LevelComplete, 1);
        play.Frames(1);
    }

    /// <summary>Answers with which save he goes on.</summary>
    /// <param name="card">Null for the one that is framed.</param>
    public static void Choose(this Play play, string? card = null)
    {
        play.Until(static () => IsAsked, within: 60);
        play.Wait(1);
        if (card != null)
            play.Tap(card);
        play.Tap("Play on with this");
        play.Wait(1);
        play.Tap("Yes", within: 1);
    }

    /// <summary>The wins of each save that is kept, the oldest first.</summary>
    public static IEnumerable<string> Kept(this Computer computer) => Directory.GetDirectories($"{computer.Data}/{SaveFolder.Kept}").OrderBy(static folder => int.Parse(Path.GetFileName(folder)))
        .Select(static folder => WinsOf(DataManager.ReadModel(File.ReadAllBytes($"{folder}/{SaveFolder.Progress}"))!));

    /// <summary>Of the save that is played, by levels.</summary>
    public static string Wins => Game.IsInitialized ? WinsOf(Game.Data) : "";

    public static string WinsOf(DataContainer_Game save) => string.Join(' ', save.Gameplay.Levels.Where(static level => level.Wins > 0).Select(static level => $"{level.Id}:{level.Wins}").Order());

    public static bool IsAsked => ScreenManager.inst.TryGetScreen(typeof(CloudSaveScreen), out _);
}
