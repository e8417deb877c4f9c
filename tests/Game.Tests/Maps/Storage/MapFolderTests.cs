using System.IO.Compression;
using Mirevale.Maps.Storage;

namespace Mirevale.Tests.Maps.Storage;

public class MapFolderTests
{
    [Fact]
    public void A_start_finds_every_map_and_ends_what_was_half_done()
    {
        using Play play = Play.Start();
        play.AllowError("has lost its name");
        string[] ids = [.. "abcdef012".Select(letter => new string(letter, 8) + "-0000-0000-0000-000000000000")];
        string missing = $"{Guid.NewGuid()}";
        Put($"{ids[0]}", "whole");
        Put($"{ids[1]}", "taken over", isImported: true);
        Put($"{ids[1]}.new", "new");
        Put($"{ids[2]}", "own");
        Put($"{ids[2]}.new", "new");
        Put($"{ids[3]}.new", "new");
        File.Delete($"{Put($"{ids[4]}.new", "half unpacked")}/Meta.json");
        File.Delete($"{Put(ids[6], "half removed")}/Meta.json");
        File.WriteAllText($"{Put($"{ids[5]}", "unreadable")}/Meta.json", "{ 'Name': ");
        File.WriteAllText($"{PutOld(ids[7], "damaged")}/Meta.json", "");
        PutOld(ids[8], "without a file");
        Put("no id", "not ours");
        Game.Data.Content.MapPaths = ["abc", missing, ids[5], ids[3], ids[0]];

        var manager = new MapManager();
        play.Wait(manager.InitAsync());

        Assert.Equal([(ids[5], "New map"), (ids[3], "new"), (ids[0], "whole"), (ids[7], "damaged"), (ids[8], "without a file"), (ids[1], "new"), (ids[2], "new")], manager.MapControllers.Select(map => ($"{map.Model.FileId}", map.Model.Name!)));
        Assert.Equal(["abc", ids[5], ids[3], ids[0], ids[7], ids[8], ids[1], ids[2]], Game.Data.Content.MapPaths);
        Assert.Equal([ids[7], ids[8], ids[0], ids[1], ids[2], ids[3], ids[5], "no id"], Directory.GetDirectories(MapManager.GetMapsFolderPath).Select(Path.GetFileName).Order(StringComparer.Ordinal));

        // "Meta.json" of each names another map
        manager.MapControllers.ForEach(map => play.Wait(map.LoadAll()));
        Assert.All(manager.MapControllers, static map => Assert.Equal(1000, map.Model.Content.GetList("Objects")!.Count));
        manager.RemoveMap(Guid.Parse(ids[0]));
        Files.Flush();
        Assert.Equal(6, manager.MapControllers.Count);
        Assert.True(Directory.Exists(MapManager.GetMapFolderPath(ids[3])));
        Assert.False(Directory.Exists(MapManager.GetMapFolderPath(ids[0])));
    }

    [Fact]
    public void What_changes_during_a_save_is_saved_the_next_time()
    {
        using Play play = Play.Start();
        MapController map = play.Result(MapManager.inst.CreateNewMap());
        Assert.Equal((9, false), (Directory.GetFiles(map.FolderPath).Length, map.IsDirty.Value));

        map.Editor.SetDirty(true);
        Assert.False(map.IsDirty.Value);
        map.Model.Config.MaxLives = 1;
        map.Config.SetDirty(true);
        Task<bool> save = map.SaveDirty();
        map.Model.Config.MaxLives = 2;
        map.Config.SetDirty(true);
        Assert.True(play.Result(save));
        Assert.Equal((1, true), (play.Result(map.LoadSavedCopy()).Model.Config.MaxLives, map.IsDirty.Value));

        string blocked = Directory.CreateDirectory($"{map.Config.FullPath}.new").FullName;
        save = map.SaveDirty();
        play.Until(() => save.IsCompleted);
        Assert.True(save.Exception != null && map.IsDirty.Value);
        Directory.Delete(blocked);
        Assert.True(play.Result(map.SaveDirty()));
        Assert.Equal((2, false), (play.Result(map.LoadSavedCopy()).Model.Config.MaxLives, map.IsDirty.Value));
        Assert.False(play.Result(map.SaveDirty()));
    }

    [Fact]
    public void What_could_not_be_read_is_kept_at_the_first_save()
    {
        using Play play = Play.Start();
        play.AllowError("Error reading TagCompound");
        MapController map = play.Result(MapManager.inst.ImportFromBytes(Packages.Map(), MapManager.MapStorageLocation.Main));
        byte[] damaged = [0, 3, .. "nbt"u8, (byte)TagType.Compound, 99, 1, (byte)'a', (byte)TagType.Byte, 1, (byte)'b', 2, (byte)TagType.End];
        File.WriteAllBytes(map.Content.FullPath, damaged);

        play.Wait(map.LoadAll());
        Assert.Equal(1, map.Model.Content.KeyCount);
        foreach (int version in (int[])[1, 2])
        {
            map.Model.Content.SetInt("FormatVersion", version);
            map.Content.SetDirty(true);
            play.Wait(map.SaveDirty());
        }
        Assert.Equal(damaged, File.ReadAllBytes($"{map.Content.FullPath}.bak"));
        Assert.Equal(2, play.Result(map.LoadSavedCopy()).Model.Content.GetInt("FormatVersion"));
    }

    [Fact]
    public void A_map_leaves_under_an_id_of_its_own_and_goes_into_the_cloud_save()
    {
        using Play play = Play.Start();
        Assert.Equal("4ac8899f-9f55-3657-36a4-7ff8daed0d33", $"{MapManager.GetDeterministicExportMapId(Guid.Empty)}");
        MapController map = play.Result(MapManager.inst.CreateNewMap());
        map.Model.Config.MaxLives = 3;
        map.Config.SetDirty(true);
        MapPackResult packed = play.Result(MapManager.inst.ExportToFile(map, new() { CanEdit = false }));
        MapController sent = play.Result(MapManager.inst.ImportFromBytes(File.ReadAllBytes(packed.FilePath), MapManager.MapStorageLocation.Main));
        Assert.Equal((MapManager.GetDeterministicExportMapId(map.Model.FileId), false, 3), (sent.Model.FileId, sent.Model.Meta.CanEdit, sent.Model.Config.MaxLives));
        Assert.True(map.Model.Meta.CanEdit);

        map.Model.Config.MaxLives = 4;   // not saved yet
        var archive = new MemoryStream();
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, leaveOpen: true))
            play.Wait(MapManager.inst.SerializeLocalMapsToZipStream(zip));
        using var read = new ZipArchive(archive);
        Assert.Equal(map.DataStorages.Select(file => $"Maps/{map.Model.FileId}/{file.FileNameWithExtension}"), read.Entries.Select(entry => entry.FullName));
        Assert.Equal(4, map.Model.Config.MaxLives);
    }

    [Fact]
    public void Where_a_package_cant_be_written_no_older_one_is_left_to_send()
    {
        using Play play = Play.Start();
        play.AllowError("Error writing to file!");
        MapController map = play.Result(MapManager.inst.CreateNewMap());
        string package = play.Result(MapManager.inst.ExportToFile(map, new())).FilePath;
        Directory.CreateDirectory($"{package}.new");
        Assert.Equal(new(MapPackResult.PackResult.None, package), play.Result(MapManager.inst.ExportToFile(map, new())));
        Assert.False(File.Exists(package));
    }

    /// <summary>A map may have 10 MB.</summary>
    [Fact]
    public void Packages_are_gone_with_the_next_start()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Data = Files.Data, DeveloperMode = true };
        string package;
        using (Play play = Play.Start(options))
            package = play.Result(MapManager.inst.ExportToFile(play.Result(MapManager.inst.CreateNewMap()), new())).FilePath;
        Assert.True(File.Exists(package));
        using (Play.Start(options))
            Assert.False(File.Exists(package));
    }

    static string Put(string folder, string name, bool isImported = false)
    {
        string path = Directory.CreateDirectory(MapManager.GetMapFolderPath(folder)).FullName;
        foreach ((string file, byte[] bytes) in Packages.Files(name: name, isImported: isImported))
            File.WriteAllBytes($"{path}/{file}", bytes);
        return path;
    }

    static string PutOld(string folder, string name)
    {
        string path = Put(folder, name);
        File.Move($"{path}/Meta.json", $"{path}/Meta.json.old");
        return path;
    }
}
