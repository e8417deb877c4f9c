using System.Globalization;
using Mirevale.Data.Content;
using Mirevale.Data.Migrations;
using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Economy.Products;
using Mirevale.Tests.Data.Saving;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Data.Migrations;

public sealed class MigrationTests : IDisposable
{
    const string Map = "98500190-d23c-b04f-d696-3f7d28e17f72";

    readonly EngineLogRecorder _lines = new();

    public void Dispose() => _lines.Dispose();

    [Fact]
    public void Saves_from_the_first_releases_are_imported_once()
    {
        using var folder = new TemporaryDataFolder();
        Directory.CreateDirectory(Path.Combine(Files.Data, "Maps", "notes"));
        Saves.Write($"Maps/{Map}/map.json", "my map");
        long yesterday = new DateTime(2024, 5, 1, 12, 0, 0, DateTimeKind.Utc).ToLocalTime().Ticks;
        Saves.Write("data_v3.txt", """{ "volume": 40, "DailyIndex": 3 }""");
        Saves.Write("data.txt", $$"""
        {
          "LastLaunchGameVersion": {}, "volume": 90, "enableBlood": false,
          "_currenciesList": [{ "Type": 1, "Amount": 500 }, { "Type": 99, "Amount": 1 }],
          "_products": [{ "ProductId": "a", "State": 2, "Variant": 2 }, { "ProductId": "b", "State": 2 }, { "ProductId": "c", "State": 9, "Variant": 0 }, 7],
          "_vehicles": [{ "PoseIndex": 1 }, { "Type": 4 }, { "Type": 99 }],
          "levels": [
            { "id": "level_2", "wins": 3, "bestTime": -5, "mapItemsData": [{ "Guid": "star", "IsCollected": true }] },
            { "id": "level_1", "wins": -1, "bestTime": 12.5, "bestStars": 2 },
            { "id": "gone", "wins": 1 }, "?"
          ],
          "_mapPropData": [{ "key": "Level02", "value": { "Props": [{ "key": 4, "value": 2 }, { "key": 5, "value": 99 }] } }, { "key": "Level01" }],
          "ShownMapEditorUnlocked": true, "LastMissionsGenerated": "2024-05-01T12:00:00Z",
          "MissionsSpecialReward": { "RewardType": "Lootbox" },
          "_lastCollectDailyTimeTicks": {{yesterday}}, "_lastShowOrbelleGiftTimeTicks": 0, "FirstEnterTime": { "_ticks": {{yesterday}} },
          "EquipedSkin": { "_value": { "Parts": [{ "Skin": 1, "BodyPart": 4 }, { "Skin": 1, "BodyPart": 99 }, { "Skin": 9999, "BodyPart": 1 }] } },
          "CustomSkins": [{ "Name": "2024-05-01T12:00:00+02:00", "Id": "mine" }]
        }
        """);

        DataManager manager = Saves.LoadWithDefaults();
        DataContainer_Game model = manager.GetModel();

        Assert.Equal((0.4f, false, 3), (model.Settings.Volume, model.Settings.EnableBlood, model.Stats.DailyIndex));
        Assert.Equal(["Money 500", "Undefined 1", "Gems 0"], model.Inventory.Currencies.Select(currency => $"{currency.Type} {currency.Amount}"));
        Assert.Equal(["a Unlocked Golden"], model.Inventory.Products.Select(product => $"{product.ProductId} {product.State} {product.Variant}"));
        Assert.Equal(["Any 1", "Scooter_0 0"], model.Inventory.VehiclePrefs.Select(vehicle => $"{vehicle.Type} {vehicle.PoseIndex}"));
        Assert.Equal(["Level02 Unlocked 3 -1 0 star 4 ExplosiveBarrel", "Level01 Locked -1 12.5 2  "], model.Gameplay.Levels.Select(Describe));
        Assert.True(model.Gameplay.ShownMapEditorUnlockScreen);
        Assert.Equal("Rare", Assert.IsType<RewardLootbox>(model.Missions.SpecialReward).LootboxId);
        var noon = new DateTime(2024, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        Assert.Equal([noon, noon, noon, default], [model.Missions.LastGeneratedTime, model.Other.LastCollectDailyTime, model.Stats.FirstSessionDate!.Value, model.Other.LastShowOrbelleGiftTime]);
        Assert.Equal(1, (int)Assert.Single(model.Player.EquipedSkin.Parts).Skin);
        Assert.Equal("2024-05-01T12:00:00+02:00", Assert.Single(model.Inventory.CustomSkins).Name);
        Assert.Equal([Map], model.Content.MapPaths);
        Assert.Equal("my map", Saves.Read($"Data/Maps/{Map}/map.json"));

        manager.GetMoney().Amount = 20;
        manager.SaveNow();
        Assert.Equal(20, Saves.LoadWithDefaults().GetMoney().Amount);
    }

    [Fact]
    public void Players_without_a_gadget_get_the_default_one()
    {
        using var folder = new TemporaryDataFolder();
        ContentManager content = Saves.Content;
        content.ShopGroupInfos.Add(new() { Type = ProductType.Gadget, DefaultProductIds = ["gadget.Hook"] });
        Saves.Write(Saves.ProgressPath, "TAGS_END\n" + """{ "Inventory": { "Version": 1, "ShopGroups": [{ "GroupId": "shopgroup.Gadget", "SelectedProductIds": ["gadget.None"] }, { "GroupId": "shopgroup.Stunt", "SelectedProductIds": ["Flip"] }] } }""");

        DataManager manager = Saves.LoadWithDefaults(DataManagerConfig.LoadPackaged(content, encrypt: false));

        Assert.Equal(["gadget.Hook", "Flip", "weapon.None"], manager.GetModel().Inventory.ShopGroups.SelectMany(static group => group.SelectedProductIds));
        Assert.Empty(_lines.Errors);
    }

    [Theory]
    [InlineData("{}", true, """{ "Record": { "Steps": "12", "Version": 2 } }""")]
    [InlineData("""{ "Record": { "Version": 1 } }""", true, """{ "Record": { "Version": 2, "Steps": "2" } }""")]
    [InlineData("""{ "Record": { "Version": 3, "Steps": "" } }""", true, """{ "Record": { "Version": 3, "Steps": "" } }""")]
    [InlineData("""{ "Record": { "Fails": true } }""", false, """{ "Record": { "Fails": true, "Steps": "2", "Version": 2 } }""")]
    [InlineData("""{ "Record": { "Version": -1000 } }""", true, """{ "Record": { "Version": 2, "Steps": "12" } }""")]
    [InlineData("""{ "Record": 5 }""", false, """{ "Record": { "Steps": "12", "Version": 2 } }""")]
    public void Saves_are_updated_one_version_at_a_time(string json, bool succeeds, string expected)
    {
        var runner = new MigrationRunner([typeof(Record), typeof(Migration_Record_v2), typeof(Migration_Record_v1)], new EngineLogger("Test"));
        JObject saved = JObject.Parse(json);

        runner.RunMigrations(saved, typeof(Container), new MigrationContext(new DummyFileProvider(), Saves.Content, []));
        Assert.Equal(JObject.Parse(expected), saved, JToken.EqualityComparer);
        Assert.Equal(succeeds, _lines.Errors.Count == 0);
    }

    [Fact]
    public void All_parts_of_saves_and_migrations_are_registered()
    {
        using var folder = new TemporaryDataFolder();
        _ = new AssemblyUtils();

        IEnumerable<string> typeNames = typeof(AssemblyUtils).Assembly.GetTypes()
            .Where(type => !type.IsAbstract && (type.IsAssignableTo(typeof(ISaveData)) || type.IsAssignableTo(typeof(IMigration)))).Select(type => type.Name);
        Assert.Equal(typeNames.Order(), AssemblyUtils.AllGameTypes.Select(type => type.Name).Order());
        Assert.Empty(_lines.Errors);
    }

    [Fact]
    public void Unknown_names_in_the_registry_are_skipped()
    {
        _ = new AssemblyUtils([typeof(MetaData).FullName!, "Mirevale.Gone", typeof(StoreData).FullName!]);

        Assert.Equal([typeof(MetaData), typeof(StoreData)], AssemblyUtils.AllGameTypes);
        Assert.Equal(["[AssemblyUtils] Type 'Mirevale.Gone' is not found!"], _lines.Errors);
    }

    static string Describe(LevelData level) => string.Create(CultureInfo.InvariantCulture,
        $"{level.Id} {level.State} {level.Wins} {level.BestTime} {level.BestStars} {string.Join(' ', level.MapItems.Select(item => item.Guid))} {string.Join(' ', level.Props.Select(prop => $"{prop.SpawnpointId} {prop.Type}"))}");

    class Record : SaveData
    {
        public override int Version => 2;
    }

    class Container : DataContainer
    {
        public Record Record = new();
    }

    class Migration_Record_v1 : Migration<Record>
    {
        protected override void OnMigrate(JObject data, MigrationContext context) =>
            data["Steps"] = data["Fails"] == null ? "1" : throw new InvalidOperationException();
    }

    class Migration_Record_v2 : Migration<Record>
    {
        protected override void OnMigrate(JObject data, MigrationContext context) => data["Steps"] = data["Steps"] + "2";
    }
}
