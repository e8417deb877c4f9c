using Newtonsoft.Json;

namespace Mirevale.Server.House;

/// <summary>What the server itself says to players, in each language that it speaks.</summary>
/// <param name="file">That comes with the program.</param>
sealed class Localized<T>(string file)
{
    const string English = "en";

    readonly Dictionary<string, T> _texts = JsonConvert.DeserializeObject<Dictionary<string, T>>(EmbeddedFiles.ReadText(file)!)!;

    public T Get(string? language) => _texts.GetValueOrDefault(language ?? English) ?? _texts[English];
}
