using System.IO.Compression;
using Mirevale.Maps.Storage;

namespace Mirevale.Tests.Maps.Storage;

public class MapFolderTests
{
    [Fact]
    public void Startup_finds_all_maps_and_finishes_interrupted_changes()
    {
        using Play play = Play.Start();
        play.AllowError("Replacing the metadata");
        string[] ids = [.. "abcdef012".Select(letter => new string(letter, 8) + "-0000-0000-0000-000000000000")];
        string missingId = $"{Guid.NewGuid()}";
        CreateMapFolder($"{ids[0]}", "whole");
        CreateMapFolder($"{ids[1]}", "taken over", isImported: true);
        CreateMapFolder($"{ids[1]}.new", "new");
        CreateMapFolder($"{ids[2]}", "own");
        CreateMapFolder($"{ids[2]}.new", "new");
        string outdatedChanges = Path.Combine(Directory.CreateDirectory(Path.Combine(Files.Data, "Data", "Unsaved")).FullName, $"{ids[2]}.dat");
        File.WriteAllText(outdatedChanges, "changes to the old version");
        CreateMapFolder($"{ids[3]}.new", "new");
        File.Delete($"{CreateMapFolder($"{ids[4]}.new", "half unpacked")}/Meta.json");
        File.Delete($"{CreateMapFolder(ids[6], "half removed")}/Meta.json");
        File.WriteAllText($"{CreateMapFolder($"{ids[5]}", "unreadable")}/Meta.json", "{ 'Name': ");
        File.WriteAllText($"{CreateFolderWithOldMeta(ids[7], "damaged")}/Meta.json", "");
        CreateFolderWithOldMeta(ids[8], "without a file");
        CreateMapFolder("no id", "not ours");
        Game.Data.Content.MapPaths = ["abc", missingId, ids[5], ids[3], ids[0]];

        var manager = new MapManager();
        play.Wait(manager.InitAsync());

        Assert.Equal([(ids[5], "New map"), (ids[3], "new"), (ids[0], "whole"), (ids[7], "damaged"), (ids[8], "without a file"), (ids[1], "new"), (ids[2], "new")], manager.MapControllers.Select(map => ($"{map.Model.FileId}", map.Model.Name!)));
        Assert.False(File.Exists(outdatedChanges));
        Assert.Equal(["abc", ids[5], ids[3], ids[0], ids[7], ids[8], ids[1], ids[2]], Game.Data.Content.MapPaths);
        Assert.Equal([ids[7], ids[8], ids[0], ids[1], ids[2], ids[3], ids[5], "no id"], Directory.GetDirectories(MapManager.GetMapsFolderPath).Select(Path.GetFileName).Order(StringComparer.Ordinal));

        // each "Meta.json" contains another map's ID
        manager.MapControllers.ForEach(map => play.Wait(map.LoadAll()));
        Assert.All(manager.MapControllers, static map => Assert.Equal(1000, map.Model.Content.GetList("Objects")!.Count));
        manager.RemoveMap(Guid.Parse(ids[0]));
        Files.Flush();
        Assert.Equal(6, manager.MapControllers.Count);
        Assert.True(Directory.Exists(MapManager.GetMapFolderPath(ids[3])));
        Assert.False(Directory.Exists(MapManager.GetMapFolderPath(ids[0])));
    }

    [Fact]
    public void Changes_made_during_a_save_are_saved_the_next_time()
    {
        using Play play = Play.Start();
        MapController map = play.WaitForResult(MapManager.inst.CreateNewMap());
        Assert.Equal((9, false), (Directory.GetFiles(map.FolderPath).Length, map.IsDirty.Value));

        map.Editor.SetDirty(true);
        Assert.False(map.IsDirty.Value);
        map.Model.Config.MaxLives = 1;
        map.Config.SetDirty(true);
        Task<bool> save = map.SaveDirty();
        map.Model.Config.MaxLives = 2;
        map.Config.SetDirty(true);
        Assert.True(play.WaitForResult(save));
        Assert.Equal((1, true), (play.WaitForResult(map.LoadSavedCopy()).Model.Config.MaxLives, map.IsDirty.Value));

        string blockingFolder = Directory.CreateDirectory($"{map.Config.FullPath}.new").FullName;
        save = map.SaveDirty();
        play.Until(() => save.IsCompleted);
        Assert.True(save.Exception != null && map.IsDirty.Value);
        Directory.Delete(blockingFolder);
        Assert.True(play.WaitForResult(map.SaveDirty()));
        Assert.Equal((2, false), (play.WaitForResult(map.LoadSavedCopy()).Model.Config.MaxLives, map.IsDirty.Value));
        Assert.False(play.WaitForResult(map.SaveDirty()));
    }

    [Fact]
    public void First_save_backs_up_unreadable_content()
    {
        using Play play = Play.Start();
        play.AllowError("Error reading TagCompound");
        MapController map = play.WaitForResult(MapManager.inst.ImportFromBytes(TestPackages.CreatePackage(), MapManager.MapStorageLocation.Main));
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
        Assert.Equal(2, play.WaitForResult(map.LoadSavedCopy()).Model.Content.GetInt("FormatVersion"));
    }

    [Fact]
    public void Exported_map_gets_its_own_id_and_cloud_save_contains_the_original()
    {
        using Play play = Play.Start();
        Assert.Equal("4ac8899f-9f55-3657-36a4-7ff8daed0d33", $"{MapManager.GetDeterministicExportMapId(Guid.Empty)}");
        MapController map = play.WaitForResult(MapManager.inst.CreateNewMap());
        map.Model.Config.MaxLives = 3;
        map.Config.SetDirty(true);
        MapPackResult packed = play.WaitForResult(MapManager.inst.ExportToFile(map, new() { CanEdit = false }));
        MapController importedMap = play.WaitForResult(MapManager.inst.ImportFromBytes(File.ReadAllBytes(packed.FilePath), MapManager.MapStorageLocation.Main));
        Assert.Equal((MapManager.GetDeterministicExportMapId(map.Model.FileId), false, 3), (importedMap.Model.FileId, importedMap.Model.Meta.CanEdit, importedMap.Model.Config.MaxLives));
        Assert.True(map.Model.Meta.CanEdit);

        map.Model.Config.MaxLives = 4;   // not saved
        var archive = new MemoryStream();
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, leaveOpen: true))
            play.Wait(MapManager.inst.SerializeLocalMapsToZipStream(zip));
        using var savedArchive = new ZipArchive(archive);
        Assert.Equal(map.DataStorages.Select(file => $"Maps/{map.Model.FileId}/{file.FileNameWithExtension}"), savedArchive.Entries.Select(entry => entry.FullName));
        Assert.Equal(4, map.Model.Config.MaxLives);
    }

    [Fact]
    public void Failed_export_leaves_no_outdated_package()
    {
        using Play play = Play.Start();
        play.AllowError("Error writing to file!");
        MapController map = play.WaitForResult(MapManager.inst.CreateNewMap());
        string package = play.WaitForResult(MapManager.inst.ExportToFile(map, new())).FilePath;
        Directory.CreateDirectory($"{package}.new");
        Assert.Equal(new(MapPackResult.PackResult.None, package), play.WaitForResult(MapManager.inst.ExportToFile(map, new())));
        Assert.False(File.Exists(package));
    }

    /// <summary>Each package can be up to 10 MB, so they mustn't pile up.</summary>
    [Fact]
    public void Exported_packages_are_deleted_at_the_next_start()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true };
        string package;
        using (Play play = Play.Start(options))
            package = play.WaitForResult(MapManager.inst.ExportToFile(play.WaitForResult(MapManager.inst.CreateNewMap()), new())).FilePath;
        Assert.True(File.Exists(package));
        using (Play.Start(options))
            Assert.False(File.Exists(package));
    }

    static string CreateMapFolder(string folder, string name, bool isImported = false)
    {
        string path = Directory.CreateDirectory(MapManager.GetMapFolderPath(folder)).FullName;
        foreach ((string file, byte[] bytes) in TestPackages.CreateFiles(name: name, isImported: isImported))
            File.WriteAllBytes($"{path}/{file}", bytes);
        return path;
    }

    static string CreateFolderWithOldMeta(string folder, string name)
    {
        string path = CreateMapFolder(folder, name);
        File.Move($"{path}/Meta.json", $"{path}/Meta.json.old");
        return path;
    }
}
