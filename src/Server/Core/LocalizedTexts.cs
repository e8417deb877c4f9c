using Newtonsoft.Json;

namespace Mirevale.Server.Core;

/// <summary>Texts the server sends to players, in every supported language.</summary>
/// <param name="file">The embedded JSON file with the texts for each language.</param>
sealed class LocalizedTexts<T>(string file)
{
    const string English = "en";

    readonly Dictionary<string, T> _texts = JsonConvert.DeserializeObject<Dictionary<string, T>>(EmbeddedFiles.ReadText(file)!)!;

    public T Get(string? language) => _texts.GetValueOrDefault(language ?? English) ?? _texts[English];
}
