using System.Security.Cryptography;
using System.Text;
using Mirevale.Server.Core;
using Newtonsoft.Json;

namespace Mirevale.Server.Maps;

/// <summary>A map that ships with every server, loaded from its JSON file.</summary>
sealed class BuiltInMap
{
    const string Folder = "Maps/";

    static readonly Lazy<Dictionary<Guid, BuiltInMap>> ByFileId = new(static () => EmbeddedFiles.GetNames(Folder, ".json").Select(Read).OrderBy(static map => map.Order).ToDictionary(static map => map.FileId));

    string _name, _text;

    /// <summary>The map's position in the publishing order, from easy to wild.</summary>
    [JsonProperty]
    public int Order { get; private set; }

    /// <summary>The ways the map is featured as soon as it is published.</summary>
    [JsonProperty]
    public List<MapFeatureType> Features { get; private set; } = [];

    [JsonProperty]
    public List<string> Tags { get; private set; } = [];

    [JsonProperty]
    public string? YouTubeUrl { get; private set; }

    /// <summary>The map's texts by language code.</summary>
    [JsonProperty]
    public Dictionary<string, BuiltInMapText> Texts { get; private set; } = [];

    [JsonIgnore]
    public Guid FileId { get; private set; }

    public static IEnumerable<BuiltInMap> All => ByFileId.Value.Values;

    /// <summary>Returns a built-in map's texts, or null for maps made by players.</summary>
    public static BuiltInMapText? FindText(Guid file, string language) => ByFileId.Value.GetValueOrDefault(file)?.GetText(language);

    public BuiltInMapText GetText(string language) => Texts.GetValueOrDefault(language) ?? Texts["en"];

    /// <summary>Creates a package like the ones players upload.</summary>
    public byte[] CreatePackage(DateTime now) => MapBaker.CreatePackage(_text, new()
    {
        FileId = FileId,
        Name = GetText("en").Name,
        Description = GetText("en").Description,
        Tags = Tags,
        YouTubeUrl = YouTubeUrl,
        Lang = "",   // an empty string means all languages
        CreationDate = now,
        LastEditDate = now,
    }, [.. new[] { "", "-1", "-2", "-3" }.Select(picture => EmbeddedFiles.ReadBytes($"{Folder}{_name}{picture}.jpg"))]);

    static BuiltInMap Read(string file)
    {
        string text = EmbeddedFiles.ReadText(file)!;
        BuiltInMap map = JsonConvert.DeserializeObject<BuiltInMap>(text)!;
        (map._name, map._text, map.FileId) = (Path.GetFileNameWithoutExtension(file), text, new Guid(MD5.HashData(Encoding.UTF8.GetBytes(file))));
        return map;
    }
}
