using Korvo.Stats;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Data.Saving;
using Mirevale.Gameplay.Statistics;
using Mirevale.Online.CloudSaves;
using Mirevale.Progression.Levels;
using Mirevale.Server.House;
using Mirevale.Server.Players;
using Mirevale.Ui.Screens;
using Newtonsoft.Json;

namespace Mirevale.Tests.Online.CloudSaves;

/// <summary>A device on which the game is started again and again, and where one player after the other signs in.</summary>
sealed class Computer(TestServer server) : IDisposable
{
    /// <summary>One start comes after the other, on whatever computer.</summary>
    static DateTime _now = new(2030, 6, 4, 8, 0, 0, DateTimeKind.Utc);

    readonly string _folder = Directory.CreateTempSubdirectory("computer").FullName;

    public string Data => _folder;

    /// <summary>The wins of each save that is kept, the oldest first.</summary>
    public IEnumerable<string> Kept => Directory.GetDirectories($"{_folder}/{SaveFolder.Kept}").OrderBy(static folder => int.Parse(Path.GetFileName(folder)))
        .Select(static folder => CloudPlays.WinsOf(DataManager.ReadModel(File.ReadAllBytes($"{folder}/{SaveFolder.Progress}"))!));

    public static int NewPlayer(TestServer server)
    {
        using IServiceScope call = server.Services.CreateScope();
        return call.ServiceProvider.GetRequiredService<PlayerStore>().Create();
    }

    /// <summary>Where nobody is, he signs in; otherwise whoever did before plays on.</summary>
    public Play Start(int? player = null, bool online = true, int days = 0)
    {
        if (!online)
            server.Trouble = static (call, _) =>
            {
                call.Response.StatusCode = 500;
                return Task.CompletedTask;
            };
        if (player is { } id)
            SignIn(id);
        return Play.Start(new StartOptions { Data = _folder, Developer = true, Date = _now = _now.AddDays(days).AddHours(1) });
    }

    /// <summary>Plays until his save is in the cloud, or another one was taken from there. Nobody asks him anything.</summary>
    /// <param name="before">What he finds.</param>
    public void Win(int player, string level, string before = "")
    {
        using Play play = Start(player);
        play.Until(() => CloudPlays.Wins == before, within: 30);
        play.Wait(10);
        Assert.Equal((before, false), (CloudPlays.Wins, CloudPlays.IsAsked));
        play.Win(level);
        play.Wait(40);
        Assert.NotNull(Game.Data.Meta.LastCloudSaveTime);
    }

    public void SignIn(int player)
    {
        AuthResponse_Password session = server.Services.GetRequiredService<Tokens>().Give(new AuthResponse_Password(AuthResponse_Password.Outcome.Success), player, RoleType.Player);
        string prefs = Path.Combine(_folder, "prefs.json");
        Dictionary<string, string> values = File.Exists(prefs) ? JsonConvert.DeserializeObject<Dictionary<string, string>>(File.ReadAllText(prefs))! : [];
        (values["JwtToken"], values["JwtExpiration"], values["Server"]) = (session.Token!, "2100-01-01T00:00:00Z", server.Address);
        File.WriteAllText(prefs, JsonConvert.SerializeObject(values));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}

static class CloudPlays
{
    public static void Win(this Play play, string level)
    {
        LevelManager.Inst.GetLevelData(level).Wins++;
        StatManager.Instance.AddStat(EStat.LevelComplete, 1);
        play.Frames(1);
    }

    /// <summary>Of the save that is played, by levels.</summary>
    public static string Wins => Game.IsInitialized ? WinsOf(Game.Data) : "";

    public static string WinsOf(DataContainer_Game save) => string.Join(' ', save.Gameplay.Levels.Where(static level => level.Wins > 0).Select(static level => $"{level.Id}:{level.Wins}").Order());

    public static bool IsAsked => ScreenManager.inst.TryGetScreen(typeof(CloudSaveScreen), out _);
}
