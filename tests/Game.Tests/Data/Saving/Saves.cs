using System.Text.RegularExpressions;
using Mirevale.Core.Storage;
using Mirevale.Data.Content;
using Mirevale.Data.Saving;
using Mirevale.Economy.Products;

namespace Mirevale.Tests.Data.Saving;

/// <summary>Runs of the game, as far as its saves go.</summary>
static class Saves
{
    public static readonly string Game = Path.Combine("Data", "GameData.json"), Temp = Path.Combine("Data", "TempData.json");

    public static ContentManager Content => new()
    {
        LevelInfos = [new() { Name = "Level01", InternalID = "level_1" }, new() { Name = "Level02", InternalID = "level_2" }],
        CurrencyInfos = [new() { Type = CurrencyType.Money, DefaultAmount = 50 }, new() { Type = CurrencyType.Gems }],
        ShopGroupInfos = [new() { Type = ProductType.Weapon, DefaultProductIds = ["weapon.None"] }, new() { Type = ProductType.Stunt }],
        WeaponInfos = [new() { Type = WeaponType.None }],
        LootboxSystemInfo = new() { SlotCount = 4 },
    };

    public static DataManager Start(DataManagerConfig? config = null)
    {
        DataManager manager = Load(config);
        manager.AfterDeserialize();
        return manager;
    }

    /// <summary>What the files give, before the game adds to it.</summary>
    public static DataManager Load(DataManagerConfig? config = null)
    {
        _ = new AssemblyUtils();
        var manager = new DataManager(config ?? DataManagerConfig.Packaged(Content, encrypt: false));
        manager.Init();
        manager.Load();
        return manager;
    }

    public static DataContainer_Game Model(this DataManager manager) => manager.GetContainer<DataContainer_Game>()!;

    public static Currency Money(this DataManager manager) => manager.Model().Inventory.Currencies.Single(currency => currency.Type == CurrencyType.Money);

    public static void SaveNow(this DataManager manager)
    {
        manager.Save();
        Files.Flush();
    }

    public static string Read(string path) => File.ReadAllText(Path.Combine(Files.Data, path));

    /// <summary>Without its checksum, as whoever edits it by hand leaves it.</summary>
    public static string ReadToEdit(string path) => Regex.Replace(Read(path), "CHECKSUM:.*\n", "");

    /// <summary>The texts that are kept under a name with their time.</summary>
    public static IEnumerable<string> SetAside() =>
        Directory.GetFiles(Path.Combine(Files.Data, "Data"), "GameData.json*.2???-*").Order(StringComparer.Ordinal).Select(File.ReadAllText);

    public static void Write(string path, string text)
    {
        path = Path.Combine(Files.Data, path);
        FileUtils.MakeSureDirectoryForFileExists(path);
        File.WriteAllText(path, text);
    }
}
