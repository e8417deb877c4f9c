using System.Diagnostics;
using Engine;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Core;
using Mirevale.Core.Startup;
using Mirevale.Maps.Storage;
using Mirevale.Online.Api;
using Mirevale.Progression.Levels;
using Mirevale.Tests.Helpers;
using Mirevale.Tests.Online;
using Mirevale.Tests.Online.CloudSaves;

namespace Bench;

/// <summary>The longest frame in a level while the save is packed and sent, beside that without it. Frames take real time, and the server is another process.</summary>
class SavePushes : IBench
{
    const int Turns = 10, Maps = 20, ScreenshotBytes = 600_000;
    const double TurnSeconds = 4;

    public string Budget => "4 ms more than without a push, with 20 maps of 2 MB";

    public void Run()
    {
        if (GameBeside.FindData() is { } data)
        {
            Measure(data);
            return;
        }
        using var server = new TestServer(configure: static server => server.Services.AddSingleton<TimeProvider>(new HastyTime()));
        using var computer = new TestComputer(server);
        computer.SignIn(TestComputer.CreatePlayer(server));
        using Process game = GameBeside.Start(this, computer.Data);
        game.PrintAll();
    }

    static void Measure(string data)
    {
        Assets.Root = Repository.Content;
        var options = new StartOptions { Data = data, DeveloperMode = true };
        options.UseFolders();
        using var play = new Play(new LiveHost { Options = options }, BootstrapManager.OnBeforeSceneLoad);
        play.Open("Menu");
        for (int i = 0; i < Maps; i++)
            Make(play, i);
        play.Until(static () => Game.Data.Meta.LastCloudSaveTime != null, within: 10_000);
        Game.LoadLevel("Level01").Forget();
        play.Until(static () => Game.CurrentSceneName == "Level01" && Game.gameMode is { IsRunning: true }, within: 10_000);
        LongestFrame();
        var alone = new List<double>();
        var pushing = new List<double>();
        for (int turn = 0; turn < Turns; turn++)
        {
            play.Wait(31);   // the server refuses an earlier one
            alone.Add(LongestFrame());
            LevelManager.Inst.GetLevelData("Level01").Wins++;
            DateTime? before = Game.Data.Meta.LastCloudSaveTime;
            Client.CloudsavePush();
            pushing.Add(LongestFrame());
            if (Game.Data.Meta.LastCloudSaveTime is not { } time || time == before)
                Console.WriteLine("It hasn't arrived within the turn.");
        }
        Console.WriteLine($"the longest frame of {TurnSeconds} s, median of {Turns}: {alone.Median():0.0} ms alone, {pushing.Median():0.0} ms with a push; at best {alone.Min():0.0} and {pushing.Min():0.0}");
    }

    static void Make(Play play, int number)
    {
        MapController map = play.Result(MapManager.inst.CreateNewMap(), within: 10_000);
        byte[] picture = new byte[ScreenshotBytes];
        new Random(number).NextBytes(picture);
        foreach (DataStorage_Image screenshot in map.Screenshots)
        {
            screenshot.LoadFromBytes(picture);
            screenshot.SetDirty(true);
        }
        play.Wait(map.SaveDirty(), within: 10_000);
    }

    /// <summary>In milliseconds.</summary>
    static double LongestFrame()
    {
        double longest = 0;
        for (long start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds < TurnSeconds;)
            longest = Math.Max(longest, LiveHost.Frame());
        return longest;
    }
}
