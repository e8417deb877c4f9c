using System.Text.RegularExpressions;
using Mirevale.Core.Storage;
using Mirevale.Data.Content;
using Mirevale.Data.Saving;
using Mirevale.Economy.Products;

namespace Mirevale.Tests.Data.Saving;

/// <summary>Loads, saves and edits the player's progress without starting the whole game.</summary>
static class Saves
{
    public static readonly string ProgressPath = Path.Combine("Data", "GameData.json"), TempDataPath = Path.Combine("Data", "TempData.json");

    public static ContentManager Content => new()
    {
        LevelInfos = [new() { Name = "Level01", InternalID = "level_1" }, new() { Name = "Level02", InternalID = "level_2" }],
        CurrencyInfos = [new() { Type = CurrencyType.Money, DefaultAmount = 50 }, new() { Type = CurrencyType.Gems }],
        ShopGroupInfos = [new() { Type = ProductType.Weapon, DefaultProductIds = ["weapon.None"] }, new() { Type = ProductType.Stunt }],
        WeaponInfos = [new() { Type = WeaponType.None }],
        LootboxSystemInfo = new() { SlotCount = 4 },
    };

    public static DataManager LoadWithDefaults(DataManagerConfig? config = null)
    {
        DataManager manager = Load(config);
        manager.AfterDeserialize();
        return manager;
    }

    /// <summary>Loads the save without anything the game adds afterwards.</summary>
    public static DataManager Load(DataManagerConfig? config = null)
    {
        _ = new AssemblyUtils();
        var manager = new DataManager(config ?? DataManagerConfig.LoadPackaged(Content, encrypt: false));
        manager.Init();
        manager.Load();
        return manager;
    }

    public static DataContainer_Game GetModel(this DataManager manager) => manager.GetContainer<DataContainer_Game>()!;

    public static Currency GetMoney(this DataManager manager) => manager.GetModel().Inventory.Currencies.Single(currency => currency.Type == CurrencyType.Money);

    public static void SaveNow(this DataManager manager)
    {
        manager.Save();
        Files.Flush();
    }

    public static string Read(string path) => File.ReadAllText(Path.Combine(Files.Data, path));

    /// <summary>Reads a save without its checksum, so it can be edited.</summary>
    public static string ReadWithoutChecksum(string path) => Regex.Replace(Read(path), "CHECKSUM:.*\n", "");

    /// <summary>Reads all saves that were kept under another name.</summary>
    public static IEnumerable<string> ReadKeptFiles() =>
        Directory.GetFiles(Path.Combine(Files.Data, "Data"), "GameData.json*.2???-*").Order(StringComparer.Ordinal).Select(File.ReadAllText);

    public static void Write(string path, string text)
    {
        path = Path.Combine(Files.Data, path);
        FileUtils.MakeSureDirectoryForFileExists(path);
        File.WriteAllText(path, text);
    }
}
