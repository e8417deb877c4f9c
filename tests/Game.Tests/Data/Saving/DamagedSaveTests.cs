using Korvo.Stats;
using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Economy.Store.Sections;
using Mirevale.Gameplay.Tricks;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Data.Saving;

public sealed class DamagedSaveTests : IDisposable
{
    const int BitsToFlip = 300;   // spread over the whole file

    readonly EngineLogRecorder _lines = new();

    public void Dispose() => _lines.Dispose();

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 41)]
    public void Truncated_files_lose_at_most_one_save(bool encrypt, int step)
    {
        using var folder = new TemporaryDataFolder();
        DataManagerConfig config = DataManagerConfig.LoadPackaged(Saves.Content, encrypt);
        DataManager manager = Saves.LoadWithDefaults(config);
        foreach (int money in (int[])[100, 200])
        {
            manager.GetMoney().Amount = money;
            manager.SaveNow();
        }
        string whole = Saves.Read(Saves.ProgressPath), old = Saves.Read(Saves.ProgressPath + ".old");

        foreach (int length in Enumerable.Range(0, whole.Length).Where(length => length % step == 0).Append(whole.Length - 1))
        {
            Saves.Write(Saves.ProgressPath, whole[..length]);
            Saves.Write(Saves.ProgressPath + ".old", old);

            DataManager next = Saves.LoadWithDefaults(config);
            Assert.Equal((length, 100), (length, next.GetMoney().Amount));
            if (length % (step * 100) != 0)
                continue;
            next.SaveNow();
            Assert.Contains(whole[..length], Saves.ReadKeptFiles());
            Assert.Equal(100, Saves.LoadWithDefaults(config).GetMoney().Amount);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Flipped_bits_lose_at_most_one_save(bool encrypt)
    {
        using var folder = new TemporaryDataFolder();
        DataManagerConfig config = DataManagerConfig.LoadPackaged(Saves.Content, encrypt);
        string file = Path.Combine(Files.Data, Saves.ProgressPath);
        DataManager manager = Saves.LoadWithDefaults(config);
        string[] saved = [.. new[] { 100, 200 }.Select(money =>
        {
            manager.GetMoney().Amount = money;
            manager.SaveNow();
            return manager.Serialize(manager.GetModel());
        })];

        byte[] whole = File.ReadAllBytes(file);
        int bits = whole.Length * 8, step = bits / BitsToFlip;
        for (int bit = 0; bit < bits; bit += step)
        {
            byte[] damaged = [.. whole];
            damaged[bit / 8] ^= (byte)(1 << bit % 8);
            File.WriteAllBytes(file, damaged);
            DataManager next = Saves.Load(config);
            Assert.Contains(next.Serialize(next.GetModel()), saved);
        }
    }

    /// <summary>Otherwise, every update of the game would leave players with another copy of their save.</summary>
    [Fact]
    public void Saves_without_new_values_do_not_count_as_damaged()
    {
        using var folder = new TemporaryDataFolder();
        SaveMoney(100, 200);
        Saves.Write(Saves.ProgressPath, Saves.ReadWithoutChecksum(Saves.ProgressPath).Replace("\"LootboxCycleIndex\": 0,", "").Replace("\"Volume\": 1.0", "\"Volume\": 1"));

        SaveMoney(300);

        Assert.Empty(Saves.ReadKeptFiles());
    }

    [Fact]
    public void The_newer_file_is_loaded_if_both_are_damaged()
    {
        using var folder = new TemporaryDataFolder();
        SaveMoney(100, 200);
        string[] damaged = [.. new[] { Saves.ProgressPath, Saves.ProgressPath + ".old" }.Select(path => Saves.Read(path).Replace("\"Levels\"", "\"Levals\""))];
        Saves.Write(Saves.ProgressPath, damaged[0]);
        Saves.Write(Saves.ProgressPath + ".old", damaged[1]);

        Assert.Equal(200, Saves.LoadWithDefaults().GetMoney().Amount);
        SaveMoney(300);

        Assert.Equal(damaged, Saves.ReadKeptFiles());
    }

    [Fact]
    public void Unknown_values_do_not_affect_others()
    {
        using var folder = new TemporaryDataFolder();
        DataManager manager = Saves.LoadWithDefaults();
        manager.GetModel().Gameplay.Levels = [.. new[] { "a", "b", "c" }.Select(id => new LevelData { Id = id, State = MapLockState.Unlocked, Wins = 3 })];
        manager.GetMoney().Amount = 200;
        manager.SaveNow();
        string damaged = Saves.ReadWithoutChecksum(Saves.ProgressPath);
        int second = damaged.IndexOf("Unlocked", damaged.IndexOf("\"b\"", StringComparison.Ordinal), StringComparison.Ordinal);
        damaged = damaged.Remove(second, "Unlocked".Length).Insert(second, "Zzz").Replace("\"Missions\": []", "\"Missions\": 5");
        Saves.Write(Saves.ProgressPath, damaged);

        manager = Saves.LoadWithDefaults();
        manager.SaveNow();

        Assert.Equal(["a Unlocked 3", "b Locked 3", "c Unlocked 3"], manager.GetModel().Gameplay.Levels.Select(level => $"{level.Id} {level.State} {level.Wins}"));
        Assert.Equal((200, 0), (manager.GetMoney().Amount, manager.GetModel().Missions.Missions.Count));
        Assert.Equal(["Gameplay.Levels[1].State", "Missions.Missions"], _lines.Errors.Select(line => line.Split('\n')[1].Split(':')[0]));
        Assert.Contains(damaged, Saves.ReadKeptFiles());
    }

    [Theory]
    [InlineData("Store", """{ "Sections": [{ "SectionType": "Zzz" }, { "SectionType": "EarnCoins", "SectionId": "coins" }] }""")]
    [InlineData("Stats", """{ "Stats": [{ "Type": "Zzz" }, { "Type": "Death", "Value": 2 }] }""")]
    [InlineData("Gameplay", """{ "Levels": [null, { "Id": "Level01" }] }""")]
    [InlineData("Player", """{ "EquipedSkin": { "Parts": ["", { "Skin": "Thief" }, null] } }""")]
    public void Invalid_items_are_removed_from_lists(string record, string json)
    {
        using var folder = new TemporaryDataFolder();
        Saves.Write(Saves.ProgressPath, $"TAGS_END\n{{ \"{record}\": {json} }}");

        DataManagerConfig config = DataManagerConfig.LoadPackaged(Saves.Content, encrypt: false);
        config.DefaultValues["Game"] = [];
        DataContainer_Game model = Saves.LoadWithDefaults(config).GetModel();

        Assert.Equal(1, model.Store.Sections.Count + model.Stats.Stats.Count + model.Gameplay.Levels.Count + model.Player.EquipedSkin.Parts.Count);
    }

    /// <summary>Replaces each value, list and object in turn.</summary>
    [Theory]
    [InlineData("null")]
    [InlineData("\"Zzz\"")]
    [InlineData("\"\"")]
    [InlineData("-1.5")]
    [InlineData("123456789012345678901234567890")]
    [InlineData("[[1], { \"a\": 2 }]")]
    [InlineData("{ \"a\": [1], \"b\": {} }")]
    public void Garbage_only_affects_the_value_it_replaces(string garbage)
    {
        using var folder = new TemporaryDataFolder();
        JObject whole = CreateCompleteSave();

        foreach (JToken token in whole.Descendants().Where(token => token is not JProperty))
        {
            JToken damaged = whole.DeepClone();
            damaged.SelectToken(token.Path)!.Replace(JToken.Parse(garbage));
            Saves.Write(Saves.ProgressPath, $"TAGS_END\n{damaged}");
            DataManager manager = Saves.Load();
            JObject loaded = Node.Parse<JObject>(manager.Serialize(manager.GetModel()));

            // an object without its type is removed completely, which shifts the items after it in a list
            bool isTypeName = token.Parent is JProperty { Name: "Type" or "SectionType" or "RewardType" };
            JToken lostToken = isTypeName ? token.Parent!.Parent! : token;
            string path = (lostToken.Parent as JArray ?? lostToken).Path;
            Assert.True(JToken.DeepEquals(Without(whole, path), Without(loaded, path)), $"More than {path} is lost to {token.Path}.");
        }
    }

    [Theory]
    [InlineData("\"Version\": 1", "\"Version\": 2")]
    [InlineData("\"LastOnlineId\"", "\"Pets\": [\"Frog\"], \"LastOnlineId\"")]
    [InlineData("\"Gems\"", "\"Rubies\"")]
    [InlineData("\"Gameplay\"", "\"Gamepmay\"")]
    public void Saves_with_unknown_data_are_kept_with_their_backups(string known, string unknown)
    {
        using var folder = new TemporaryDataFolder();
        SaveMoney(100, 200);
        string other = Saves.ReadWithoutChecksum(Saves.ProgressPath).Replace(known, unknown), backup = Saves.Read(Saves.ProgressPath + ".old");
        Saves.Write(Saves.ProgressPath, other);

        Assert.Equal(200, Saves.LoadWithDefaults().GetMoney().Amount);
        SaveMoney(300, 400);
        SaveMoney(500, 600);

        Assert.Equal([other, backup], Saves.ReadKeptFiles());
    }

    [Fact]
    public void The_backup_is_used_if_part_of_the_save_was_erased()
    {
        using var folder = new TemporaryDataFolder();
        SaveMoney(100, 200);

        Saves.Write(Saves.ProgressPath, Saves.ReadWithoutChecksum(Saves.ProgressPath).Replace("\"Amount\": 200", new string('\0', 13)));

        Assert.Equal(100, Saves.LoadWithDefaults().GetMoney().Amount);
    }

    [Fact]
    public void Nothing_is_saved_until_the_damaged_file_has_been_moved()
    {
        using var folder = new TemporaryDataFolder();
        SaveMoney(100);
        Saves.Write(Saves.ProgressPath, "damaged");
        string file = Path.Combine(Files.Data, Saves.ProgressPath);
        File.SetLastWriteTimeUtc(file, new DateTime(2024, 5, 1, 12, 0, 0, DateTimeKind.Utc));
        DirectoryInfo obstacle = Directory.CreateDirectory($"{file}.2024-05-01_12-00-00.000");

        DataManager manager = Saves.LoadWithDefaults();
        manager.SaveNow();
        Assert.Equal((100, "damaged"), (manager.GetMoney().Amount, Saves.Read(Saves.ProgressPath)));

        obstacle.Delete();
        manager.SaveNow();
        Assert.Contains("damaged", Saves.ReadKeptFiles());
        Assert.Contains("\"Amount\": 100", Saves.Read(Saves.ProgressPath));
    }

    [Fact]
    public void Locked_files_do_not_make_players_start_over()
    {
        using var folder = new TemporaryDataFolder();
        SaveMoney(100, 200);

        using (Lock(Saves.ProgressPath))
        {
            Assert.Equal(100, Saves.LoadWithDefaults().GetMoney().Amount);
            using (Lock(Saves.ProgressPath + ".old"))
                Assert.Throws<IOException>(() => Saves.LoadWithDefaults());
        }

        Assert.Equal(200, Saves.LoadWithDefaults().GetMoney().Amount);

        static FileStream Lock(string path) => File.Open(Path.Combine(Files.Data, path), FileMode.Open, FileAccess.Read, FileShare.None);
    }

    /// <summary>Starts the game and saves once for each amount.</summary>
    static void SaveMoney(params int[] amounts)
    {
        DataManager manager = Saves.LoadWithDefaults();
        foreach (int amount in amounts)
        {
            manager.GetMoney().Amount = amount;
            manager.SaveNow();
        }
    }

    static JObject CreateCompleteSave()
    {
        DataManager manager = Saves.LoadWithDefaults();
        DataContainer_Game model = manager.GetModel();
        model.Player.LatestModel = new() { Username = "Anna", Progress = new() { Stats = [new("Coins", 5)] } };
        model.Store.Sections = [new StoreSectionData_WatchAds { SectionId = "ads" }];
        model.Inventory.Products = [new() { ProductId = "skin.Thief", IsNew = true }];
        model.Inventory.Lootboxes = [new() { LootboxId = "Rare", RandomSeed = 7 }];
        model.Stats.Stats = [new TypedStat<TrickType>(EStat.Trick, TrickType.FrontFlip, 3), new BasicStat(EStat.Death, 9)];
        model.Gameplay.Levels = [new() { Id = "a", Wins = 3, MapItems = [new() { Guid = "star" }], Props = [new() { SpawnpointId = 4 }] }, new() { Id = "b", BestStars = 2 }];
        model.Gameplay.Campaigns = [new() { Id = "jungle", CurrentRun = new() { PlayPoints = 2, Nodes = [new() { Id = "start", Tags = ["Claimed"] }] } }];
        model.Missions.Missions = [new() { SnapshotStat = new BasicStat(EStat.Death, 4), HasClaimedReward = true }];
        model.Missions.SpecialReward = new RewardComposite { Rewards = [new RewardLootbox { LootboxId = "Epic" }] };
        model.Content.MapPaths = ["mine"];
        return Node.Parse<JObject>(manager.Serialize(model));
    }

    static JToken Without(JObject json, string path)
    {
        JToken copy = json.DeepClone();
        copy.SelectToken(path)?.Parent!.Remove();
        return copy;
    }
}
