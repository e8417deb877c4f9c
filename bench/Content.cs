using System.Diagnostics;
using Engine;
using Mirevale.Core;
using Mirevale.Data.Content;
using Mirevale.Economy.Products;
using Mirevale.LevelObjects.Props;

namespace Bench;

/// <summary>All content lists from 2,000 small data files, in a fresh process: it happens while the player waits for the first scene.</summary>
class Content : IBench
{
    const int Count = 2000;

    static readonly (string Folder, string Text)[] Kinds =
    [
        ("Content/WeaponInfos", """{ "type": "WeaponInfo", "ProductType": "Weapon", "Type": "Gun_0", "Rarity": "Rare", "ExplicitShopIndex": 3, "DisplayInShop": false }"""),
        ("Content/PropInfos", """{ "type": "PropSO", "ProductType": "Prop", "Color": "#804020", "CanDropInLootbox": false, "RandomWeight": 500 }"""),
        ("Configs/UI/CreateTabs", """{ "type": "CreateTabInfo", "IsSelectable": true, "Enabled": true }"""),
        ("Content/MapEditor/MapObjects", """{ "type": "SO_MapObjectInfo", "Order": 7, "ShowInMapEditor": true }"""),
    ];

    public string Budget => "300 ms in a fresh process";

    public void Run()
    {
        string folder = Directory.CreateTempSubdirectory("content").FullName;
        for (int i = 0; i < Count; i++)
        {
            (string kind, string text) = Kinds[i % Kinds.Length];
            Directory.CreateDirectory(Path.Combine(folder, kind));
            File.WriteAllText(Path.Combine(folder, kind, $"{i}.json"), text);
        }
        foreach (string needed in new[] { "BootstrapConfig.json", "Configs/Layers.json", "Debug/LogConfig.json" })
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, needed))!);
            File.Copy(Path.Combine(Repository.Content, needed), Path.Combine(folder, needed));
        }
        Marked.Include(typeof(Game).Assembly);
        Assets.Root = folder;
        Assets.WriteIndex(folder);

        var content = new ContentManager();
        long start = Stopwatch.GetTimestamp();
        content.Load();
        Console.WriteLine($"all content lists from {Count:N0} files, in a fresh process: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
        Measure.Print("the same once they are loaded", 20, content.Load);
        Directory.Delete(folder, recursive: true);
        File.Delete(folder + ".index");
    }
}
