using System.Text;
using Mirevale.Gameplay;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;
using Mirevale.Menus;
using Mirevale.Services.Links;
using Mirevale.Tests.Editor;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Tests.Maps.Storage;

public class MapImportTests
{
    const string InvalidPackageText = "Couldn't open this file. It's damaged, or it isn't a map.";

    static IEnumerable<string> StoredFiles => Directory.EnumerateFiles(Files.Data, "*", SearchOption.AllDirectories)
        .Where(file => !file.EndsWith("Data.json") && !file.Contains("Data.json.")).Order().Select(file => $"{file} {Convert.ToHexString(File.ReadAllBytes(file))}");

    [Fact]
    public void Packages_are_imported_in_order_one_per_second()
    {
        using Play play = Play.Start();
        play.AllowError("Failed to import map");
        string folder = Directory.CreateDirectory(Path.Combine(Files.Data, "Downloads")).FullName;
        byte[] repeatedPackage = TestPackages.CreatePackage(name: "<b>Two</b>");
        (string Name, byte[] Bytes, string Message)[] droppedFiles =
        [
            ("one.zip", TestPackages.CreatePackage(Guid.NewGuid(), "One"), "“One” is now one of your maps. Have fun!"),
            ("two.ZIP", repeatedPackage, "“<\u2060b>Two<\u2060/b>” is now one of your maps. Have fun!"),
            ("two again.zip", repeatedPackage, "“<\u2060b>Two<\u2060/b>” is now one of your maps. Have fun!"),
            ("text.zip", Encoding.UTF8.GetBytes("I am no map."), InvalidPackageText),
            ("nothing.zip", [], "Couldn't open this file. Is it empty?"),
        ];
        App.OpenRequests.Add("notes.txt");
        foreach ((string name, byte[] bytes, _) in droppedFiles)
        {
            File.WriteAllBytes(Path.Combine(folder, name), bytes);
            App.OpenRequests.Add(Path.Combine(folder, name));
        }

        double lastImportTime = double.NegativeInfinity;
        foreach ((_, _, string message) in droppedFiles)
        {
            play.Until(() => Scenes.First<MessageScreen>() != null, within: 2);
            Assert.Equal(message, Scenes.First<MessageScreen>()!.MessageText.Text);
            Assert.InRange(Clock.RealNow - lastImportTime, 0.9, double.PositiveInfinity);
            lastImportTime = Clock.RealNow;
            play.Wait(0.4);   // the import message fades out and the dialog fades in
            play.Tap("OK");
            play.Until(() => Scenes.First<MessageScreen>() == null);
        }
        Assert.Equal(["One", "<b>Two</b>"], MapManager.inst.MapControllers.Select(map => map.Model.Name));
        Assert.All(MapManager.inst.MapControllers, static map => Assert.True(map.Model.Meta.IsImported));
        Assert.Equal(["notes.txt"], App.OpenRequests);
    }

    [Fact]
    public void Package_passed_at_startup_is_played_in_the_map_scene()
    {
        using var folder = new TemporaryDataFolder();
        string package = Path.Combine(Files.Data, "meadow.zip");
        File.WriteAllBytes(package, MapTemplates.CreatePackage("MapTemplates/Meadow"));
        using Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true, Scene = "MapPlay", OpenRequests = [package] });
        play.Until(() => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        Assert.Equal("Meadow", GameSystem.inst.MapController!.Model.Name);
    }

    [Fact]
    public void Import_waits_until_dialogs_are_closed()
    {
        using Play play = Play.Start();
        FlowManager.ShowMap(play.WaitForResult(MapManager.inst.CreateNewMap(TestPackages.MapId, "Mine")));
        play.Wait(1);
        Scenes.First<MapScreen>()!.RemoveButton.Click();
        MapManager.MapsToImport.Enqueue(new() { Data = TestPackages.CreatePackage(name: "Theirs") });
        play.Wait(3);
        play.Tap("Delete", within: 1);
        play.Until(static () => MapManager.inst.MapControllers is [{ Model.Name: "Theirs" }]);
        play.Wait(0.5);
        play.Tap("OK");
        play.Wait(0.5);
        Assert.Equal("Theirs", Scenes.First<MapScreen>()!.NameText.Text);
    }

    [Fact]
    public void Import_of_the_edited_map_waits_until_the_editor_is_closed()
    {
        using Play play = Play.Start();
        MapController ownMap = play.WaitForResult(MapManager.inst.CreateNewMap(TestPackages.MapId, "Mine"));
        new EditedMap(play, ownMap).Open();
        MapManager.MapsToImport.Enqueue(new() { Data = TestPackages.CreatePackage(name: "Theirs") });
        play.Wait(2);
        string otherPackage = Path.Combine(Files.Data, "another.zip");
        File.WriteAllBytes(otherPackage, TestPackages.CreatePackage(Guid.NewGuid(), "Another"));
        App.OpenRequests.Add(otherPackage);
        play.Wait(3);
        Assert.Equal(["Mine", "Another"], MapManager.inst.MapControllers.Select(static map => map.Model.Name));
        play.Tap("OK");
        Game.LoadMenu().Forget();
        play.Until(static () => MapManager.inst.MapControllers.Exists(static map => map.Model.Name == "Theirs"));
    }

    static readonly Dictionary<string, Func<byte[]>> MaliciousPackages = new()
    {
        { "not an archive", () => Encoding.UTF8.GetBytes("I am no map.") },
        { "cut off", () => TestPackages.CreatePackage()[..^1000] },
        { "over 64 MB", () => TestPackages.PackUncompressed("Meta.json", new byte[64 * 1024 * 1024]) },
        { "over 128 MB unpacked", () => TestPackages.CreatePackageWith("bomb", new byte[130 * 1024 * 1024]) },
        { "over 128 MB unpacked, but claims to be smaller", () => FakeEntrySize(TestPackages.CreatePackageWith("bomb", new byte[130 * 1024 * 1024])) },
        { "over 64 files", () => MapPackage.Pack(TestPackages.CreateFiles().Concat(Enumerable.Range(0, 60).Select(i => KeyValuePair.Create($"{i}", new byte[1])))) },
        { "a path out of the folder", () => TestPackages.CreatePackageWith("../evil") },
        { "a path out of the folder with backslashes", () => TestPackages.CreatePackageWith("a/..\\..\\evil") },
        { "an absolute path", () => TestPackages.CreatePackageWith("/evil") },
        { "a path to another map", () => TestPackages.CreatePackageWith($"../{Guid.Empty}/Meta.json") },
        { "a path to the folder itself", () => TestPackages.CreatePackageWith(".") },
        { "the same name twice", () => TestPackages.CreatePackageWith("./Config.json") },
        { "names that only differ in case", () => TestPackages.CreatePackageWith("META.json") },
        { "a file used as a folder", () => TestPackages.CreatePackageWith("Icon.jpg/evil") },
        { "no 'Meta.json'", () => TestPackages.CreatePackageWithout("Meta.json") },
        { "'Meta.json' in a folder", () => MapPackage.Pack(TestPackages.CreateFiles().Select(file => KeyValuePair.Create($"map/{file.Key}", file.Value))) },
        { "no id", () => TestPackages.CreatePackageWith("Meta.json", "{ 'Name': 'evil' }") },
        { "an empty id", () => TestPackages.CreatePackageWith("Meta.json", $"{{ 'FileId': '{Guid.Empty}' }}") },
        { "a huge 'Config.json'", () => TestPackages.CreatePackageWith("Config.json", $"{{ 'AllowedStunts': ['{new string('a', 1024 * 1024)}'] }}") },
        { "a million empty objects", () => TestPackages.CreatePackageWith("Content.dat", [0, 3, .. "nbt"u8, 2, 3, 7, .. "Objects"u8, 2, .. BitConverter.GetBytes(1_000_000), .. Enumerable.Repeat((byte)TagType.End, 1_000_001)]) },
        { "a huge 'Meta.json'", () => TestPackages.CreatePackageWith("Meta.json", $"{{ 'FileId': '{TestPackages.MapId}', 'Description': '{new string('a', 1024 * 1024)}' }}") },
        { "broken 'Meta.json'", () => TestPackages.CreatePackageWith("Meta.json", $"{{ 'FileId': '{TestPackages.MapId}', ") },
        { "broken 'Config.json'", () => TestPackages.CreatePackageWith("Config.json", "evil") },
        { "broken 'Content.dat'", () => TestPackages.CreatePackageWith("Content.dat", [0, 3, .. "nbt"u8, 2, .. new byte[10_000_000]]) },
        { "a changed byte", () => CorruptByte(TestPackages.PackUncompressed("Meta.json", TestPackages.CreateFiles()["Meta.json"])) },
    };

    [Fact]
    public void Malicious_packages_change_nothing()
    {
        using Play play = Play.Start();
        play.AllowError("Error reading TagCompound");
        play.WaitForResult(MapManager.inst.ImportFromBytes(TestPackages.CreatePackage(), MapManager.MapStorageLocation.Main));
        List<MapController> maps = MapManager.inst.MapControllers;
        string[] files = [.. StoredFiles];
        foreach ((string description, Func<byte[]> package) in MaliciousPackages)
        {
            Task<MapController> import = MapManager.inst.ImportFromBytes(package(), MapManager.MapStorageLocation.Main);
            play.Until(() => import.IsCompleted);
            Assert.True(import.Exception != null, description);
            play.Frames(2);
            Assert.True(maps.SequenceEqual(MapManager.inst.MapControllers) && files.SequenceEqual(StoredFiles), description);
        }
    }

    /// <summary>The new version replaces the imported map. If the player has edited that one, their version stays in the list as a copy.</summary>
    [Theory]
    [InlineData("nothing", 0)]
    [InlineData("nothing, but his friend's clock is ahead", 0)]
    [InlineData("saved", 1)]
    [InlineData("after the clock was put back, and saved", 1)]
    [InlineData("not saved", 1)]
    [InlineData("passed on, and so saved", 1)]
    [InlineData("made here", 1)]
    public void Importing_a_map_again_keeps_a_copy_of_the_players_edits(string edits, int expectedCopies)
    {
        using Play play = Play.Start();
        MapController oldMap = edits == "made here" ? play.WaitForResult(MapManager.inst.CreateNewMap(TestPackages.MapId, "Mine")) : Import("Theirs");
        bool wasClockAhead = edits.StartsWith("after the clock");
        if (wasClockAhead)
            oldMap.Model.Meta.ImportDate = Clock.UtcNow.AddHours(2);
        if (edits.EndsWith("saved"))
        {
            var map = new EditedMap(play, oldMap);
            map.Open();
            map.DragFromPalette(MapObjectType.RunStage, 0, 2);
            if (wasClockAhead || edits == "saved")
                map.PressKeys(Key.LeftControl, Key.S);
            play.Wait(4);
            Game.LoadMenu().Forget();
            play.Until(static () => Game.IsMenu && Game.gameMode is { IsRunning: true });
            if (edits.StartsWith("passed on"))
            {
                oldMap.DataStorages.ForEach(static storage => storage.SetDirty(false));   // as if the game had been restarted
                Assert.True(play.WaitForResult(UnsavedChanges.Recover(oldMap)));
                play.Wait(MapManager.inst.ExportToFile(oldMap, new() { IsFileExport = true }));
            }
        }
        Assert.Equal(expectedCopies > 0 && edits != "not saved", MapManager.inst.OwnMaps.Count == 1);   // only the player's own maps are saved to the cloud
        Import("Theirs, mended");

        Assert.Equal(["Theirs, mended", .. Enumerable.Repeat($"{oldMap.Model.Name} (copy)", expectedCopies)], MapManager.inst.MapControllers.Select(static map => map.Model.Name).OrderDescending());
        if (!edits.EndsWith("saved"))
            return;
        MapController copy = Assert.Single(MapManager.inst.OwnMaps);
        play.Wait(copy.Content.LoadFromFile());
        Assert.Equal(edits == "not saved", play.WaitForResult(UnsavedChanges.Recover(copy)));
        Assert.Equal(1001, copy.Content.Value.GetList("Objects")!.Count);

        MapController Import(string name)
        {
            DateTime lastEditDate = Clock.UtcNow.AddHours(edits.EndsWith("is ahead") ? 1 : 0);
            byte[] package = TestPackages.CreatePackageWith("Meta.json", $"{{ 'FileId': '{TestPackages.MapId}', 'Name': '{name}', 'LastEditDate': '{lastEditDate:o}' }}");
            return play.WaitForResult(MapManager.inst.ImportFromBytes(package, MapManager.MapStorageLocation.Main));
        }
    }

    /// <summary>The game may be killed at any moment, so the new version must never be on disk together with unsaved changes to the old one.</summary>
    [Fact]
    public void Unsaved_changes_never_carry_over_to_a_new_version()
    {
        using Play play = Play.Start();
        MapController oldMap = play.WaitForResult(MapManager.inst.ImportFromBytes(TestPackages.CreatePackage(name: "Old"), MapManager.MapStorageLocation.Main));
        play.Wait(UnsavedChanges.Save(oldMap, new()));
        Task<MapController> import = MapManager.inst.ImportFromBytes(TestPackages.CreatePackage(name: "New"), MapManager.MapStorageLocation.Main);
        play.Until(() =>
        {
            Files.Flush();
            Assert.False(File.ReadAllText($"{oldMap.FolderPath}/Meta.json").Contains("New") && File.Exists(Path.Combine(Files.Data, "Data", "Unsaved", $"{TestPackages.MapId}.dat")));
            return import.IsCompleted;
        });
    }

    /// <summary>Too many enemies would freeze the game, and a long name wouldn't fit in the dialog.</summary>
    [Fact]
    public void Excessive_content_is_cut()
    {
        using Play play = Play.Start();
        play.AllowError("Skipped");
        OrderedDictionary<string, byte[]> files = TestPackages.CreateFiles(name: "a\n" + new string('\u0301', 60) + new string('b', 1000));
        files["Icon.jpg"] = new Texture(GameCommon.MaxPictureSide + 1, 1).EncodeJpeg();
        MapController map = play.WaitForResult(MapManager.inst.ImportFromBytes(MapPackage.Pack(files), MapManager.MapStorageLocation.Main));
        Assert.Equal("a \u0301\u0301\u0301\u0301" + new string('b', 38), map.Model.Name);
        Assert.Equal(MapManager.DefaultMapIcon.Width, map.Icon.Texture!.Width);
        play.PlayMap("""{ "Type": 6 }""" + string.Concat(Enumerable.Repeat(""", { "Type": 2, "Pos": "vec2(30,0)" }""", 310)));
        Assert.Equal(301, GameSystem.inst.Map!.Objects.Count);
        Assert.True(GameSystem.inst.Map.IsIncomplete);
    }

    /// <summary>Makes the ZIP directory claim that the last file is only 10 bytes long.</summary>
    static byte[] FakeEntrySize(byte[] package)
    {
        int entryOffset = package.AsSpan().LastIndexOf("PK\u0001\u0002"u8);
        BitConverter.GetBytes(10).CopyTo(package, entryOffset + 24);
        return package;
    }

    static byte[] CorruptByte(byte[] package)
    {
        int name = package.AsSpan().IndexOf("friend"u8);
        package[name] = (byte)'F';
        return package;
    }

    [Fact]
    public void Phones_pass_packages_as_base64()
    {
        using Play play = Play.Start();
        Assert.Throws<FormatException>(static () => AndroidIntentHandler.OnFileDataReceived("no Base64!"));
        AndroidIntentHandler.OnFileDataReceived(Convert.ToBase64String(TestPackages.CreatePackage(name: "One")));
        play.Until(static () => MapManager.inst.MapControllers is [{ Model.Name: "One" }]);
    }
}
