using Mirevale.Data.Content;

namespace Mirevale.Data.Saving;

public class DataManagerConfig
{
    public ContentManager Content;

    /// <summary>The player's folder.</summary>
    public string BasePath = Files.Data;

    /// <summary>The packaged list of containers, as JSON.</summary>
    public string DataContainerDescriptions = "[]";

    /// <summary>Whether saves are written scrambled. Both kinds can be read at any time.</summary>
    public bool Encrypt;

    /// <summary>By the id of the container; later files add to earlier ones.</summary>
    public Dictionary<string, List<DataSourceFile>> DefaultValues = [];

    /// <summary>With the containers and default values that are packaged with the game.</summary>
    public static DataManagerConfig Packaged(ContentManager content, bool encrypt) => new()
    {
        Content = content,
        Encrypt = encrypt,
        DataContainerDescriptions = (Assets.Get<TextAsset>("Data/Containers") ?? throw new FileNotFoundException("Data/Containers")).Text,
        DefaultValues = { ["Game"] = Defaults("Game"), ["Temp"] = Defaults("Temp") },
    };

    static List<DataSourceFile> Defaults(string id) =>
        [.. Assets.All<TextAsset>($"Data/Defaults/{id}").Select(file => new DataSourceFile(file.Name, file.Text))];
}
