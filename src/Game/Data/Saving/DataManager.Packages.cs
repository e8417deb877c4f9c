using System.IO.Compression;
using System.Text;
using Mirevale.Maps.Storage;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Saving;

/// <summary>Transfers the player's progress to and from other devices.</summary>
public partial class DataManager
{
    static readonly EngineLogger _fileLog = new("SaveFile");

    /// <summary>Creates a ZIP file of the latest save. Most of the work is done on another thread.</summary>
    public async Task<byte[]> PackGameDataToZipFromFiles(PackGameDataArgs args)
    {
        SaveDataContainerDescription game = GetController<DataContainerController_Game>()!.Description;
        string path = GetDataContainerPath(game);
        var package = new MemoryStream();
        var zip = new ZipArchive(package, ZipArchiveMode.Create, leaveOpen: true);
        await Worker.Run(async () =>
        {
            if (await Files.Read(path) is { } progress)
                zip.Add(game.Path[^1], progress, CompressionLevel.SmallestSize);
        });
        if (args.WriteMaps)
            await MapManager.inst.SerializeLocalMapsToZipStream(zip);
        return await Worker.Run(() =>
        {
            zip.Dispose();
            return package.ToArray();
        });
    }

    /// <summary>Reads a save without updating it to the current version. Returns null if it is invalid.</summary>
    public static DataContainer_Game? ReadModel(byte[] file) => JsonUtils.Serializer.Deserialize<DataContainer_Game>(Decrypt(Encoding.UTF8.GetString(file), _fileLog).JsonString);

    /// <summary>Reads another save, e.g. from the cloud, and updates it to the current version. Throws if it is damaged or too new to be read completely.</summary>
    public DataContainer_Game ReadProgress(byte[] file)
    {
        DecryptSaveFileResult content = Decrypt(Encoding.UTF8.GetString(file), _log);
        if (content.IsIntact == false)
            throw new InvalidDataException("The save is damaged: its checksum is wrong.");
        JObject json = Parse(content.JsonString);
        RunMigrations(json, typeof(DataContainer_Game), CloudSaveMigrationContext);
        DataContainer_Game save = JsonUtils.Serializer.ToObject<DataContainer_Game>(json)!;
        if (Version.TryParse(save.Meta.GameVersion, out Version? version) && version > Version.Parse(Game.Version) && !ContainsAll(Parse(Serialize(save)), json))
            throw new InvalidDataException($"The save is from version {version}, which is newer than this one.");
        return save;
    }
}
