using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Engine;
using Mirevale.Maps.Storage;

namespace Bench;

/// <summary>What the player sees of it while a map of 10 MB is published, and while it is downloaded.</summary>
class Transfers : IBench
{
    const int Runs = 5, Rest = 200, Objects = 5000, Side = 2048;

    public string Budget => "the longest frame 4 ms longer than without";

    public void Run()
    {
        if (GameBeside.FindData() is not null)
        {
            PlayOn();
            return;
        }
        string folder = Directory.CreateTempSubdirectory("transfers").FullName;
        using (var server = new ServerBeside(folder))
        using (Process game = server.StartGame(this, folder))
            game.PrintAll();
        Directory.Delete(folder, recursive: true);
    }

    static void PlayOn()
    {
        using Play play = LiveHost.Start();
        List<double> publishing = [], downloading = [], resting = [];
        for (int run = 0; run < Runs; run++)
        {
            if (run == 1)   // all is compiled now
                Array.ForEach([publishing, downloading, resting], static frames => frames.Clear());
            MapController map = Finish(MapManager.inst.CreateNewMap(), []);
            using (Texture noise = Noise())
                for (int i = 0; i < GameCommon.MaxScreenshotsPerMap; i++)
                    map.SetScreenshot(i, noise);
            map.Model.Content.SetTag("Objects", Tags.Objects(Objects));
            map.MarkAllDirty();
            Finish(map.SaveDirty(), []);
            for (int i = 0; i < Rest; i++)
                resting.Add(LiveHost.WorkOfFrame());
            MapDto published = Finish(MapManager.inst.PublishMap(map, new()), publishing).Value?.MapMetadata ?? throw new InvalidDataException("The map wasn't published.");
            if (run == 0)
                Console.WriteLine($"a map of {published.FileSize / 1024.0 / 1024:F1} MiB");
            if (Finish(MapManager.inst.DownloadOnlineMap(published), downloading) == null)
                throw new InvalidDataException("The map wasn't downloaded.");
        }
        Console.WriteLine($"frames while it is published: {LiveHost.Describe(publishing)}; downloaded: {LiveHost.Describe(downloading)}; neither: {LiveHost.Describe(resting)}");
    }

    static T Finish<T>(Task<T> work, List<double> frames)
    {
        while (!work.IsCompleted)
            frames.Add(LiveHost.WorkOfFrame());
        return work.GetAwaiter().GetResult();
    }

    /// <summary>Nothing that could be packed any smaller.</summary>
    static Texture Noise()
    {
        var picture = new Texture(Side, Side);
        RandomNumberGenerator.Fill(MemoryMarshal.AsBytes(picture.Pixels.AsSpan()));
        return picture;
    }
}
