using Mirevale.Data;
using Mirevale.Data.Saving;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Data.Saving;

public sealed class SavingTests : IDisposable
{
    readonly EngineLogRecorder _lines = new();

    public void Dispose() => _lines.Dispose();

    [Fact]
    public void New_saves_have_a_header_and_all_parts()
    {
        using var folder = new TemporaryDataFolder();
        Saves.LoadWithDefaults().SaveNow();

        string[] lines = Saves.Read(Saves.ProgressPath).Split('\n', 6);
        Assert.Equal(["TAGS_START", "FORMAT_VERSION:1", "ENCRYPTED:0", "TAGS_END"], lines[..5].Where(static line => !line.StartsWith("CHECKSUM:")));
        JObject json = JObject.Parse(lines[5]);
        Assert.Equal("Player Meta Store Settings Inventory Stats Gameplay Other Missions Content", string.Join(' ', json.Properties().Select(record => record.Name)));
        Assert.All(json.Values(), record => Assert.StartsWith("\"Version\": ", $"{record.First}"));
        Assert.Empty(_lines.Errors);
    }

    [Fact]
    public void The_default_values_match_the_save_format()
    {
        const string path = "Data/Defaults/Game/Game";
        TextAsset defaults = Assets.Get<TextAsset>(path) ?? throw new FileNotFoundException(path);
        JsonSerializer serializer = JsonSerializer.Create(JsonUtils.Serializer.Settings);
        serializer.MissingMemberHandling = MissingMemberHandling.Error;

        serializer.Populate(new StringReader(defaults.Text), new DataContainer_Game());
    }

    [Fact]
    public void New_players_start_with_the_default_values()
    {
        using var folder = new TemporaryDataFolder();
        DataContainer_Game model = Saves.LoadWithDefaults().GetModel();

        Assert.Equal((50, 0), (model.Inventory.Currencies[0].Amount, model.Inventory.Currencies[1].Amount));
        Assert.Equal((-1, 1f, "PlayMode.Default.Levels"), (model.Inventory.AdFreeLootboxes, model.Settings.Volume, model.Gameplay.SelectedPlayModeId));
        Assert.Equal(["Level01", "Level02"], model.Other.ExistingLevelIds);
        Assert.Equal(["shopgroup.Weapon: weapon.None", "shopgroup.Stunt: "], model.Inventory.ShopGroups.Select(group => $"{group.GroupId}: {string.Join(' ', group.SelectedProductIds)}"));
        Assert.Equal(Clock.UtcNow, model.Stats.FirstSessionDate);
    }

    [Theory]
    [InlineData("{}", "1 2 3", 1)]
    [InlineData("""{ "Other": { "ReadNewsIds": ["5"] }, "Inventory": { "AdFreeLootboxes": null } }""", "5", 1)]
    [InlineData("""{ "Other": { "ReadNewsIds": [] }, "Inventory": { "AdFreeLootboxes": 0 } }""", "", 0)]
    [InlineData("""{ "Other": null, "Inventory": 7 }""", "1 2 3", 1)]
    public void Saved_values_override_the_defaults(string saved, string news, int lootboxes)
    {
        using var folder = new TemporaryDataFolder();
        DataManagerConfig config = DataManagerConfig.LoadPackaged(Saves.Content, encrypt: false);
        config.DefaultValues["Game"] =
        [
            new("First", """{ "Other": { "ReadNewsIds": ["1", "2"] }, "Inventory": { "AdFreeLootboxes": 1 } }"""),
            new("Broken", "{"),
            new("Second", """{ "Other": { "ReadNewsIds": ["2", "3"] }, "Inventory": { "AdFreeLootboxes": null } }"""),
        ];
        Saves.Write(Saves.ProgressPath, $"TAGS_END\n{saved}");

        DataContainer_Game model = Saves.LoadWithDefaults(config).GetModel();

        Assert.Equal((news, lootboxes), (string.Join(' ', model.Other.ReadNewsIds), model.Inventory.AdFreeLootboxes));
        Assert.Contains(_lines.Errors, line => line.Contains("Defaults json file 'Broken' failed to parse!"));
    }

    [Fact]
    public void Saving_is_retried_after_a_failure()
    {
        using var folder = new TemporaryDataFolder();
        DataManager manager = Saves.LoadWithDefaults();
        manager.GetController<DataContainerController_Game>()!.OnBeforeSerializeEvent += () => throw new InvalidOperationException("no statistics");
        string unfinished = Path.Combine(Files.Data, Saves.ProgressPath + ".new");
        Directory.CreateDirectory(unfinished);

        for (int i = 0; i < 2; i++)
        {
            manager.SaveNow();
            Loop.Frame(1);
        }
        Assert.False(File.Exists(Path.Combine(Files.Data, Saves.ProgressPath)));
        Assert.Contains("\"Auth\"", Saves.Read(Saves.TempDataPath));
        Assert.Contains("no statistics", _lines.Errors.First());
        Assert.Single(_lines.Errors, static line => line.StartsWith("[DataManager] Can't save "));

        Directory.Delete(unfinished);
        manager.SaveNow();
        Loop.Frame(1);
        Assert.Contains("\"Player\"", Saves.Read(Saves.ProgressPath));
        Assert.Single(_lines.Infos, static line => line.Contains("works again."));
    }

    [Fact]
    public void Replacing_the_progress_also_replaces_the_playtime()
    {
        using var folder = new TemporaryDataFolder();
        DataManager manager = Saves.LoadWithDefaults();
        var game = manager.GetController<DataContainerController_Game>()!;
        for (int second = 0; second < 30; second++)
        {
            Loop.Frame(1.0);
            manager.Tick();
        }
        manager.SaveNow();
        Assert.Contains("\"ActivePlaytimeSeconds\": 30.0", Saves.Read(Saves.ProgressPath));

        Loop.Frame(8.0 * 60 * 60);   // the window was minimised overnight, which doesn't count
        manager.Tick();
        manager.SaveNow();
        Assert.Contains("\"ActivePlaytimeSeconds\": 31.0", Saves.Read(Saves.ProgressPath));

        game.SetModel(new DataContainer_Game { Stats = new() { ActivePlaytimeSeconds = 100 } });
        manager.Save(game, "_tmp").Forget();
        Files.Flush();

        Assert.Contains("\"ActivePlaytimeSeconds\": 100.0", Saves.Read(Saves.ProgressPath.Replace(".json", "_tmp.json")));
    }
}
