using Mirevale.Core.Storage;
using Mirevale.Data;
using Newtonsoft.Json;

namespace Mirevale.Unused.Storage;

/// <summary>Saves individual objects as JSON files in a subfolder of the player's data.</summary>
public class SaveManager
{
    readonly string _saveDirectory;
    readonly EngineLogger _log = new("SaveManager");

    public SaveManager(string directory)
    {
        _saveDirectory = Path.GetFullPath(directory, Files.Data);
        FileUtils.MakeSureDirectoryExists(_saveDirectory);
    }

    public Task SaveAsync<T>(T saveData, string fileName) =>
        Files.Write(Path.Combine(_saveDirectory, fileName), JsonConvert.SerializeObject(saveData, Formatting.Indented));

    /// <summary>Loads an object. Returns the default value if the file doesn't exist or can't be read.</summary>
    public async Task<T?> LoadAsync<T>(string fileName)
    {
        if (await Files.ReadText(Path.Combine(_saveDirectory, fileName)) is not { } json)
            return default;
        try
        {
            return JsonConvert.DeserializeObject<T>(json, JsonUtils.Serializer.Settings);
        }
        catch (Exception exception)
        {
            _log.Error($"Load exception!\nJSON:\n{json}\n{exception}");
            return default;
        }
    }
}
