using Mirevale.Data.Content;

namespace Mirevale.Data.Saving;

public class DataManagerConfig
{
    public ContentManager Content;
    public string BasePath = Files.Data;   // the player's folder
    public string DataContainerDescriptions = "[]";   // the list of save files, as JSON
    public bool Encrypt;   // whether to scramble new saves; both kinds can be read
    public Dictionary<string, List<DataSourceFile>> DefaultValues = [];   // by save file ID; the files are merged in order

    /// <summary>Creates the configuration shipped with the game.</summary>
    public static DataManagerConfig LoadPackaged(ContentManager content, bool encrypt) => new()
    {
        Content = content,
        Encrypt = encrypt,
        DataContainerDescriptions = (Assets.Get<TextAsset>("Data/Containers") ?? throw new FileNotFoundException("Data/Containers")).Text,
        DefaultValues = { ["Game"] = LoadDefaults("Game"), ["Temp"] = LoadDefaults("Temp") },
    };

    static List<DataSourceFile> LoadDefaults(string id) =>
        [.. Assets.All<TextAsset>($"Data/Defaults/{id}").Select(file => new DataSourceFile(file.Name, file.Text))];
}
