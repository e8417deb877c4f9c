using System.Diagnostics;
using Engine;
using Mirevale.Maps.Storage;
using Mirevale.Tests.Helpers;

namespace Bench;

/// <summary>What player-made maps add to a start. A player waits for the first time, in which nothing is warm yet.</summary>
class ManyMaps : IBench
{
    const int Maps = 200;
    const string Meta = """{ "FileId": "0a3d1f8e-52b1-4c7e-9d55-6f1f0c8a7b21", "CreatorId": 1, "Name": "My map", "GameVersion": "1.0.0", "Tags": ["Fun"], "CreationDate": "2026-01-01T00:00:00.0000000Z", "IsImported": true }""";

    static readonly string[] Others = ["Config.json", "Content.dat", "Editor.dat", "Icon.jpg", "Screenshot_0.jpg", "Screenshot_1.jpg", "Screenshot_2.jpg"];

    public string Budget => "50 ms the first time";

    public void Run()
    {
        using Play play = Repository.StartGame();
        for (int i = 0; i < Maps; i++)
        {
            string folder = Directory.CreateDirectory(MapManager.GetMapFolderPath($"{Guid.NewGuid()}")).FullName;
            File.WriteAllText($"{folder}/Meta.json", Meta);
            foreach (string file in Others)
                File.WriteAllText($"{folder}/{file}", "");
        }
        long start = Stopwatch.GetTimestamp();
        Find();
        Console.WriteLine($"finding {Maps} maps the first time: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
        Measure.Print("and again", 20, Find);

        void Find() => play.Wait(new MapManager().InitAsync());
    }
}
