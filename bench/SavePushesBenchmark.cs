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

/// <summary>Compares a level's longest frames with and without a cloud save being uploaded. Runs in real time, with the server in another process.</summary>
class SavePushesBenchmark : IBenchmark
{
    const int Rounds = 10, MapCount = 20, ScreenshotBytes = 600_000;
    const double RoundSeconds = 4;

    public string Budget => "uploading a save with 20 maps of 2 MB adds 4 ms to the longest frame";

    public void Run()
    {
        if (BenchmarkGame.GetDataFolder() is { } data)
        {
            MeasureFrames(data);
            return;
        }
        using var server = new TestServer(configure: static server => server.Services.AddSingleton<TimeProvider>(new FastForwardTime()));
        using var computer = new TestComputer(server);
        computer.SignIn(TestComputer.CreatePlayer(server));
        using Process game = BenchmarkGame.Start(this, computer.DataFolder);
        game.PrintOutput();
    }

    static void MeasureFrames(string data)
    {
        Assets.Root = GameSetup.ContentFolder;
        var options = new StartOptions { DataFolder = data, DeveloperMode = true };
        options.UseFolders();
        using var play = new Play(new RealTimeHost { Options = options }, BootstrapManager.OnBeforeSceneLoad);
        play.Open("Menu");
        for (int i = 0; i < MapCount; i++)
            CreateMap(play, i);
        play.Until(static () => Game.Data.Meta.LastCloudSaveTime != null, within: 10_000);
        Game.LoadLevel("Level01").Forget();
        play.Until(static () => Game.CurrentSceneName == "Level01" && Game.gameMode is { IsRunning: true }, within: 10_000);
        MeasureLongestFrame();
        var timesAtRest = new List<double>();
        var timesWhilePushing = new List<double>();
        for (int round = 0; round < Rounds; round++)
        {
            play.Wait(31);   // the game only uploads every 30 seconds
            timesAtRest.Add(MeasureLongestFrame());
            LevelManager.Inst.GetLevelData("Level01").Wins++;
            DateTime? previousPush = Game.Data.Meta.LastCloudSaveTime;
            Client.CloudsavePush();
            timesWhilePushing.Add(MeasureLongestFrame());
            if (Game.Data.Meta.LastCloudSaveTime is not { } time || time == previousPush)
                Console.WriteLine("The upload took longer than the measurement.");
        }
        Console.WriteLine($"longest frame in {RoundSeconds} s: median {timesAtRest.Median():0.0} ms without and {timesWhilePushing.Median():0.0} ms with an upload; shortest {timesAtRest.Min():0.0} ms and {timesWhilePushing.Min():0.0} ms");
    }

    static void CreateMap(Play play, int number)
    {
        MapController map = play.WaitForResult(MapManager.inst.CreateNewMap(), within: 10_000);
        byte[] picture = new byte[ScreenshotBytes];
        new Random(number).NextBytes(picture);
        foreach (DataStorage_Image screenshot in map.Screenshots)
        {
            screenshot.LoadFromBytes(picture);
            screenshot.SetDirty(true);
        }
        play.Wait(map.SaveDirty(), within: 10_000);
    }

    /// <summary>Runs the level for one round, and returns its longest frame in milliseconds.</summary>
    static double MeasureLongestFrame()
    {
        double longestFrame = 0;
        for (long start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds < RoundSeconds;)
            longestFrame = Math.Max(longestFrame, RealTimeHost.RunFrame());
        return longestFrame;
    }
}
