using System.Diagnostics;
using Engine;
using Mirevale.Core;
using Mirevale.Data.Content;

namespace Bench;

/// <summary>Measures how long a new process takes to load all content lists and 2,000 extra files. Players wait for this at every start.</summary>
class ContentBenchmark : IBenchmark
{
    const int FileCount = 2000;

    static readonly (string Folder, string Text)[] FileTemplates =
    [
        ("Content/WeaponInfos", """{ "type": "WeaponInfo", "ProductType": "Weapon", "Type": "Gun_0", "Rarity": "Rare", "ExplicitShopIndex": 3, "DisplayInShop": false }"""),
        ("Content/PropInfos", """{ "type": "PropSO", "ProductType": "Prop", "Color": "#804020", "CanDropInLootbox": false, "RandomWeight": 500 }"""),
        ("Configs/UI/CreateTabs", """{ "type": "CreateTabInfo", "IsSelectable": true, "Enabled": true }"""),
        ("Content/MapEditor/MapObjects", """{ "type": "SO_MapObjectInfo", "Order": 7, "ShowInMapEditor": true }"""),
    ];

    public string Budget => "300 ms in a new process";

    public void Run()
    {
        string folder = Directory.CreateTempSubdirectory("content").FullName;
        foreach (string file in Directory.EnumerateFiles(GameSetup.ContentFolder, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(folder, Path.GetRelativePath(GameSetup.ContentFolder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        for (int i = 0; i < FileCount; i++)
        {
            (string subfolder, string text) = FileTemplates[i % FileTemplates.Length];
            Directory.CreateDirectory(Path.Combine(folder, subfolder));
            File.WriteAllText(Path.Combine(folder, subfolder, $"{i}.json"), text);
        }
        MarkedMember.IncludeAssembly(typeof(Game).Assembly);
        Assets.Root = folder;
        Assets.WriteIndex(folder);

        EngineLog.Sink = static (_, _) => { };   // the extra files refer to pictures and templates that don't exist
        var content = new ContentManager();
        long start = Stopwatch.GetTimestamp();
        content.Load();
        Console.WriteLine($"all content lists and {FileCount:N0} extra files in a new process: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
        Measurement.Print("loading them again", 20, content.Load);
        Directory.Delete(folder, recursive: true);
        File.Delete(folder + ".index");
        Directory.Delete(folder + ".drawn", recursive: true);
    }
}
