using Engine;
using Mirevale.Data.Content;
using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.LevelObjects.Items;
using Mirevale.LevelObjects.Props;

namespace Bench;

/// <summary>Measures how long an autosave blocks the main thread for a player who owns everything and has beaten every level.</summary>
class AutosaveBenchmark : IBenchmark
{
    public string Budget => "2 ms on the main thread";

    public void Run()
    {
        Assets.Root = GameSetup.ContentFolder;
        MarkedMember.IncludeAssembly(typeof(DataManager).Assembly);
        Files.Data = Directory.CreateTempSubdirectory("autosave").FullName;
        Loop.Begin();
        _ = new AssemblyUtils();
        var manager = new DataManager(DataManagerConfig.LoadPackaged(new ContentManager { LootboxSystemInfo = new() }, encrypt: true));
        manager.Init();
        manager.Load();
        manager.AfterDeserialize();
        DataContainer_Game model = manager.GetContainer<DataContainer_Game>()!;
        model.Gameplay.Levels = [.. Enumerable.Range(0, 300).Select(CreateLevel)];
        model.Gameplay.OnlineLevels = [.. Enumerable.Range(0, 200).Select(i => new OnlineLevelData { FileId = $"{Guid.Empty}{i}", BestTime = 12.5f, Attempts = 4, Wins = 1 })];
        model.Inventory.Products = [.. Enumerable.Range(0, 150).Select(i => new ProductData { ProductId = $"weapon.Gun_{i}", State = ShopProductState.Unlocked })];
        Console.WriteLine($"{manager.Serialize(model).Length / 1000} KB of JSON");

        Print("warm-up", () => manager.Save());
        Print("autosave on the main thread", () => manager.Save());
        Print("of which serialising the model", () => manager.Serialize(model));
        Directory.Delete(Files.Data, recursive: true);
    }

    static LevelData CreateLevel(int number) => new()
    {
        Id = $"Level{number}",
        State = MapLockState.Unlocked,
        Wins = 3,
        Starts = 20,
        BestTime = 33.25f,
        BestStars = 2,
        MapItems = [.. Enumerable.Range(0, 6).Select(i => new MapItemData { Guid = $"{Guid.Empty}{i}", IsCollected = true })],
        Props = [.. Enumerable.Range(0, 2).Select(i => new MapProp { SpawnpointId = i, Type = PropType.Bricks })],
    };

    /// <summary>Measures an action 200 times. In between, lets the game write the save, as it would during the five seconds until the next autosave.</summary>
    static void Print(string label, Action work)
    {
        Measurement.Print(label, 200, work, between: () =>
        {
            Files.Flush();
            Loop.Frame(1);
        });
    }
}
