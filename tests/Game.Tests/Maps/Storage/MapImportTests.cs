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
    const string Failed = "This file can't be used: it is damaged, or holds no map.";

    static IEnumerable<string> MapFiles => Directory.EnumerateFiles(Files.Data, "*", SearchOption.AllDirectories)
        .Where(file => !file.EndsWith("Data.json") && !file.Contains("Data.json.")).Order().Select(file => $"{file} {Convert.ToHexString(File.ReadAllBytes(file))}");

    [Fact]
    public void Packages_arrive_in_order_one_a_second_each_with_its_dialog()
    {
        using Play play = Play.Start();
        play.AllowError("Failed to import map");
        string folder = Directory.CreateDirectory(Path.Combine(Files.Data, "Downloads")).FullName;
        byte[] same = Packages.Map(name: "<b>Two</b>");
        (string Name, byte[] Bytes, string Message)[] dropped =
        [
            ("one.zip", Packages.Map(Guid.NewGuid(), "One"), "“One” is yours. Have fun!"),
            ("two.ZIP", same, "“<\u2060b>Two<\u2060/b>” is yours. Have fun!"),
            ("two again.zip", same, "“<\u2060b>Two<\u2060/b>” is yours. Have fun!"),
            ("text.zip", Encoding.UTF8.GetBytes("I am no map."), Failed),
            ("nothing.zip", [], "This file can't be opened, or there is nothing in it."),
        ];
        App.OpenRequests.Add("notes.txt");
        foreach ((string name, byte[] bytes, _) in dropped)
        {
            File.WriteAllBytes(Path.Combine(folder, name), bytes);
            App.OpenRequests.Add(Path.Combine(folder, name));
        }

        double last = double.NegativeInfinity;
        foreach ((_, _, string message) in dropped)
        {
            play.Until(() => Scenes.First<MessageScreen>() != null, within: 2);
            Assert.Equal(message, Scenes.First<MessageScreen>()!.MessageText.Text);
            Assert.InRange(Clock.RealNow - last, 0.9, double.PositiveInfinity);
            last = Clock.RealNow;
            play.Wait(0.4);   // the note of the import fades, the dialog comes in
            play.Tap("OK");
            play.Until(() => Scenes.First<MessageScreen>() == null);
        }
        Assert.Equal(["One", "<b>Two</b>"], MapManager.inst.MapControllers.Select(map => map.Model.Name));
        Assert.All(MapManager.inst.MapControllers, static map => Assert.True(map.Model.Meta.IsImported));
        Assert.Equal(["notes.txt"], App.OpenRequests);
    }

    [Fact]
    public void A_package_named_at_the_start_is_played_in_the_scene_of_maps()
    {
        using var folder = new PlayerFolder();
        string package = Path.Combine(Files.Data, "meadow.zip");
        File.WriteAllBytes(package, MapTemplates.Bake("MapTemplates/Meadow"));
        using Play play = Play.Start(new StartOptions { Data = Files.Data, DeveloperMode = true, Scene = "MapPlay", OpenRequests = [package] });
        play.Until(() => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        Assert.Equal("Meadow", GameSystem.inst.MapController!.Model.Name);
    }

    [Fact]
    public void A_package_waits_until_the_player_has_answered_what_he_is_asked()
    {
        using Play play = Play.Start();
        FlowManager.ShowMap(play.Result(MapManager.inst.CreateNewMap(Packages.Id, "Mine")));
        play.Wait(1);
        Scenes.First<MapScreen>()!.RemoveButton.Click();
        MapManager.MapsToImport.Enqueue(new() { Data = Packages.Map(name: "Theirs") });
        play.Wait(3);
        play.Tap("Delete", within: 1);
        play.Until(static () => MapManager.inst.MapControllers is [{ Model.Name: "Theirs" }]);
        play.Wait(0.5);
        play.Tap("OK");
        play.Wait(0.5);
        Assert.Equal("Theirs", Scenes.First<MapScreen>()!.NameText.Text);
    }

    [Fact]
    public void A_package_for_the_map_in_the_editor_waits_until_the_player_leaves_it()
    {
        using Play play = Play.Start();
        MapController mine = play.Result(MapManager.inst.CreateNewMap(Packages.Id, "Mine"));
        new EditedMap(play, mine).Open();
        MapManager.MapsToImport.Enqueue(new() { Data = Packages.Map(name: "Theirs") });
        play.Wait(2);
        string another = Path.Combine(Files.Data, "another.zip");
        File.WriteAllBytes(another, Packages.Map(Guid.NewGuid(), "Another"));
        App.OpenRequests.Add(another);
        play.Wait(3);
        Assert.Equal(["Mine", "Another"], MapManager.inst.MapControllers.Select(static map => map.Model.Name));
        play.Tap("OK");
        Game.LoadMenu().Forget();
        play.Until(static () => MapManager.inst.MapControllers.Exists(static map => map.Model.Name == "Theirs"));
    }

    static readonly Dictionary<string, Func<byte[]>> Nasty = new()
    {
        { "no archive", () => Encoding.UTF8.GetBytes("I am no map.") },
        { "cut off", () => Packages.Map()[..^1000] },
        { "over 64 MB", () => Packages.Plain("Meta.json", new byte[64 * 1024 * 1024]) },
        { "over 128 MB unpacked", () => Packages.With("bomb", new byte[130 * 1024 * 1024]) },
        { "over 128 MB, and lies about it", () => Lying(Packages.With("bomb", new byte[130 * 1024 * 1024])) },
        { "over 64 files", () => MapPackage.Pack(Packages.Files().Concat(Enumerable.Range(0, 60).Select(i => KeyValuePair.Create($"{i}", new byte[1])))) },
        { "leads out", () => Packages.With("../evil") },
        { "leads out by another way", () => Packages.With("a/..\\..\\evil") },
        { "leads to the root", () => Packages.With("/evil") },
        { "leads to another map", () => Packages.With($"../{Guid.Empty}/Meta.json") },
        { "no name", () => Packages.With(".") },
        { "the same name twice", () => Packages.With("./Config.json") },
        { "names that differ in case alone", () => Packages.With("META.json") },
        { "a file in place of a folder", () => Packages.With("Icon.jpg/evil") },
        { "no 'Meta.json'", () => Packages.Without("Meta.json") },
        { "'Meta.json' in a folder", () => MapPackage.Pack(Packages.Files().Select(file => KeyValuePair.Create($"map/{file.Key}", file.Value))) },
        { "no id", () => Packages.With("Meta.json", "{ 'Name': 'evil' }") },
        { "an empty id", () => Packages.With("Meta.json", $"{{ 'FileId': '{Guid.Empty}' }}") },
        { "a book in 'Config.json'", () => Packages.With("Config.json", $"{{ 'AllowedStunts': ['{new string('a', 1024 * 1024)}'] }}") },
        { "a million empty things", () => Packages.With("Content.dat", [0, 3, .. "nbt"u8, 2, 3, 7, .. "Objects"u8, 2, .. BitConverter.GetBytes(1_000_000), .. Enumerable.Repeat((byte)TagType.End, 1_000_001)]) },
        { "a book in 'Meta.json'", () => Packages.With("Meta.json", $"{{ 'FileId': '{Packages.Id}', 'Description': '{new string('a', 1024 * 1024)}' }}") },
        { "broken 'Meta.json'", () => Packages.With("Meta.json", $"{{ 'FileId': '{Packages.Id}', ") },
        { "broken 'Config.json'", () => Packages.With("Config.json", "evil") },
        { "broken 'Content.dat'", () => Packages.With("Content.dat", [0, 3, .. "nbt"u8, 2, .. new byte[10_000_000]]) },
        { "a changed byte", () => Changed(Packages.Plain("Meta.json", Packages.Files()["Meta.json"])) },
    };

    [Fact]
    public void Nasty_packages_change_nothing()
    {
        using Play play = Play.Start();
        play.AllowError("Error reading TagCompound");
        play.Result(MapManager.inst.ImportFromBytes(Packages.Map(), MapManager.MapStorageLocation.Main));
        List<MapController> maps = MapManager.inst.MapControllers;
        string[] files = [.. MapFiles];
        foreach ((string what, Func<byte[]> package) in Nasty)
        {
            Task<MapController> import = MapManager.inst.ImportFromBytes(package(), MapManager.MapStorageLocation.Main);
            play.Until(() => import.IsCompleted);
            Assert.True(import.Exception != null, what);
            play.Frames(2);
            Assert.True(maps.SequenceEqual(MapManager.inst.MapControllers) && files.SequenceEqual(MapFiles), what);
        }
    }

    /// <summary>Whatever the player has built since a map came. He finds both in his list.</summary>
    [Theory]
    [InlineData("nothing", 0)]
    [InlineData("nothing, but his friend's clock is ahead", 0)]
    [InlineData("saved", 1)]
    [InlineData("after the clock was put back, and saved", 1)]
    [InlineData("not saved", 1)]
    [InlineData("passed on, and so saved", 1)]
    [InlineData("made here", 1)]
    public void A_package_that_comes_again_leaves_a_copy_of_what_was_built(string built, int copies)
    {
        using Play play = Play.Start();
        MapController former = built == "made here" ? play.Result(MapManager.inst.CreateNewMap(Packages.Id, "Mine")) : Import("Theirs");
        bool wasClockAhead = built.StartsWith("after the clock");
        if (wasClockAhead)
            former.Model.Meta.ImportDate = Clock.UtcNow.AddHours(2);
        if (built.EndsWith("saved"))
        {
            var map = new EditedMap(play, former);
            map.Open();
            map.Pull(MapObjectType.RunStage, 0, 2);
            if (wasClockAhead || built == "saved")
                map.Keys(Key.LeftControl, Key.S);
            play.Wait(4);
            Game.LoadMenu().Forget();
            play.Until(static () => Game.IsMenu && Game.gameMode is { IsRunning: true });
            if (built.StartsWith("passed on"))
            {
                former.DataStorages.ForEach(static part => part.SetDirty(false));   // as after a start
                Assert.True(play.Result(UnsavedChanges.Recover(former)));
                play.Wait(MapManager.inst.ExportToFile(former, new() { IsFile = true }));
            }
        }
        Assert.Equal(copies > 0 && built != "not saved", MapManager.inst.OwnMaps.Count == 1);   // which the cloud keeps for him
        Import("Theirs, mended");

        Assert.Equal(["Theirs, mended", .. Enumerable.Repeat($"{former.Model.Name} (copy)", copies)], MapManager.inst.MapControllers.Select(static map => map.Model.Name).OrderDescending());
        if (!built.EndsWith("saved"))
            return;
        MapController copy = Assert.Single(MapManager.inst.OwnMaps);
        play.Wait(copy.Content.LoadFromFile());
        Assert.Equal(built == "not saved", play.Result(UnsavedChanges.Recover(copy)));
        Assert.Equal(1001, copy.Content.Value.GetList("Objects")!.Count);

        MapController Import(string name)
        {
            DateTime saved = Clock.UtcNow.AddHours(built.EndsWith("is ahead") ? 1 : 0);
            byte[] package = Packages.With("Meta.json", $"{{ 'FileId': '{Packages.Id}', 'Name': '{name}', 'LastEditDate': '{saved:o}' }}");
            return play.Result(MapManager.inst.ImportFromBytes(package, MapManager.MapStorageLocation.Main));
        }
    }

    /// <summary>A crowd would bring the game to a standstill, and a long name the dialog.</summary>
    [Fact]
    public void Of_what_is_too_much_a_part_comes()
    {
        using Play play = Play.Start();
        play.AllowError("objects are left out");
        OrderedDictionary<string, byte[]> files = Packages.Files(name: "a\n" + new string('\u0301', 60) + new string('b', 1000));
        files["Icon.jpg"] = new Texture(GameCommon.MaxPictureSide + 1, 1).EncodeJpeg();
        MapController map = play.Result(MapManager.inst.ImportFromBytes(MapPackage.Pack(files), MapManager.MapStorageLocation.Main));
        Assert.Equal("a \u0301\u0301\u0301\u0301" + new string('b', 38), map.Model.Name);
        Assert.Equal(MapManager.DefaultMapIcon.Width, map.Icon.Texture!.Width);
        play.PlayMap("""{ "Type": 6 }""" + string.Concat(Enumerable.Repeat(""", { "Type": 2, "Pos": "vec2(30,0)" }""", 310)));
        Assert.Equal(301, GameSystem.inst.Map!.Objects.Count);
        Assert.True(GameSystem.inst.Map.IsIncomplete);
    }

    /// <summary>The size that the archive's list names for its last file is the one it is believed to have.</summary>
    static byte[] Lying(byte[] package)
    {
        int entry = package.AsSpan().LastIndexOf("PK\u0001\u0002"u8);
        BitConverter.GetBytes(10).CopyTo(package, entry + 24);
        return package;
    }

    static byte[] Changed(byte[] package)
    {
        int name = package.AsSpan().IndexOf("friend"u8);
        package[name] = (byte)'F';
        return package;
    }

    [Fact]
    public void A_phone_hands_over_a_packages_bytes_as_text()
    {
        using Play play = Play.Start();
        Assert.Throws<FormatException>(static () => AndroidIntentHandler.OnFileDataReceived("no Base64!"));
        AndroidIntentHandler.OnFileDataReceived(Convert.ToBase64String(Packages.Map(name: "One")));
        play.Until(static () => MapManager.inst.MapControllers is [{ Model.Name: "One" }]);
    }
}
