using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Engine;
using Mirevale.Maps.Storage;

namespace Bench;

/// <summary>Measures frames while a map of 10 MB is published and downloaded.</summary>
class TransfersBenchmark : IBenchmark
{
    const int Runs = 5, FramesAtRest = 200, ObjectCount = 5000, PictureSize = 2048;

    public string Budget => "transfers add 4 ms to the longest frame";

    public void Run()
    {
        if (BenchmarkGame.GetDataFolder() is not null)
        {
            MeasureFrames();
            return;
        }
        string folder = Directory.CreateTempSubdirectory("transfers").FullName;
        using (var server = new BenchmarkServer(folder))
        using (Process game = server.StartGame(this, folder))
            game.PrintOutput();
        Directory.Delete(folder, recursive: true);
    }

    static void MeasureFrames()
    {
        using Play play = RealTimeHost.Start();
        List<double> timesWhilePublishing = [], timesWhileDownloading = [], timesAtRest = [];
        for (int run = 0; run < Runs; run++)
        {
            if (run == 1)   // the first run includes compiling the code
                Array.ForEach([timesWhilePublishing, timesWhileDownloading, timesAtRest], static frameTimes => frameTimes.Clear());
            MapController map = GetResult(MapManager.inst.CreateNewMap(), []);
            using (Texture noise = CreateNoise())
                for (int i = 0; i < GameCommon.MaxScreenshotsPerMap; i++)
                    map.SetScreenshot(i, noise);
            map.Model.Content.SetTag("Objects", TagsBenchmark.CreateObjects(ObjectCount));
            map.MarkAllDirty();
            GetResult(map.SaveDirty(), []);
            for (int i = 0; i < FramesAtRest; i++)
                timesAtRest.Add(RealTimeHost.MeasureFrameWork());
            MapDto published = GetResult(MapManager.inst.PublishMap(map, new()), timesWhilePublishing).Value?.MapMetadata ?? throw new InvalidDataException("The map wasn't published.");
            if (run == 0)
                Console.WriteLine($"map size: {published.FileSize / 1024.0 / 1024:F1} MiB");
            if (GetResult(MapManager.inst.DownloadOnlineMap(published), timesWhileDownloading) == null)
                throw new InvalidDataException("The map wasn't downloaded.");
        }
        Console.WriteLine($"frames while publishing: {RealTimeHost.Describe(timesWhilePublishing)}; while downloading: {RealTimeHost.Describe(timesWhileDownloading)}; without transfers: {RealTimeHost.Describe(timesAtRest)}");
    }

    static T GetResult<T>(Task<T> task, List<double> frameTimes)
    {
        while (!task.IsCompleted)
            frameTimes.Add(RealTimeHost.MeasureFrameWork());
        return task.GetAwaiter().GetResult();
    }

    /// <summary>Creates a picture that can't be compressed.</summary>
    static Texture CreateNoise()
    {
        var picture = new Texture(PictureSize, PictureSize);
        RandomNumberGenerator.Fill(MemoryMarshal.AsBytes(picture.Pixels.AsSpan()));
        return picture;
    }
}
