using System.Diagnostics;
using Engine;
using Mirevale.Maps.Storage;
using Mirevale.Tests.Helpers;

namespace Bench;

/// <summary>Measures how much 200 player-made maps slow down the start. Players only wait for the first search, before anything is compiled or cached.</summary>
class ManyMapsBenchmark : IBenchmark
{
    const int MapCount = 200;
    const string MetaJson = """{ "FileId": "0a3d1f8e-52b1-4c7e-9d55-6f1f0c8a7b21", "CreatorId": 1, "Name": "My map", "GameVersion": "1.0.0", "Tags": ["Fun"], "CreationDate": "2026-01-01T00:00:00.0000000Z", "IsImported": true }""";

    static readonly string[] OtherFiles = ["Config.json", "Content.dat", "Editor.dat", "Icon.jpg", "Screenshot_0.jpg", "Screenshot_1.jpg", "Screenshot_2.jpg"];

    public string Budget => "50 ms the first time";

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        for (int i = 0; i < MapCount; i++)
        {
            string folder = Directory.CreateDirectory(MapManager.GetMapFolderPath($"{Guid.NewGuid()}")).FullName;
            File.WriteAllText($"{folder}/Meta.json", MetaJson);
            foreach (string file in OtherFiles)
                File.WriteAllText($"{folder}/{file}", "");
        }
        long start = Stopwatch.GetTimestamp();
        FindMaps();
        Console.WriteLine($"finding {MapCount} maps the first time: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
        Measurement.Print("finding them again", 20, FindMaps);

        void FindMaps() => play.Wait(new MapManager().InitAsync());
    }
}
