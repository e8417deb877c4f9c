using Newtonsoft.Json;

namespace Tolvar.Shared;

/// <summary>Loads the shared lists from the files listed in "references.json".</summary>
public class References(IReferenceLoader loader) : IReferences
{
    readonly Dictionary<string, string> _repositories = [];

    public Descriptions<PlayerStatDescription> PlayerStats { get; private set; } = [];
    public Descriptions<NotificationDescription> Notifications { get; private set; } = [];
    public Descriptions<MapTagDescription> MapTags { get; private set; } = [];

    public async Task Load()
    {
        await LoadFiles();
        PlayerStats = Parse<Descriptions<PlayerStatDescription>>("player_stats.json");
        Notifications = Parse<Descriptions<NotificationDescription>>("notifications.json");
        MapTags = Parse<Descriptions<MapTagDescription>>("map_tags.json");
    }

    /// <summary>Returns the text of a file, or an empty JSON object if the file isn't listed.</summary>
    public string GetData(string key) => _repositories.GetValueOrDefault(key, GameCommon.JsonEmptyObject);

    public T Parse<T>(string key) => JsonConvert.DeserializeObject<T>(GetData(key))!;

    async Task LoadFiles()
    {
        var database = JsonConvert.DeserializeObject<ReferencesDatabase>(await loader.LoadFile("references.json"))!;
        foreach (ReferencesFile entry in database.Files)
            _repositories[entry.Path.Replace("References/", "")] = await loader.LoadReference(entry);
    }
}
