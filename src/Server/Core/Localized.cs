using Newtonsoft.Json;

namespace Mirevale.Server.Core;

/// <summary>The server's own messages to players, in every language it supports.</summary>
/// <param name="file">The embedded JSON file with the texts of each language.</param>
sealed class Localized<T>(string file)
{
    const string English = "en";

    readonly Dictionary<string, T> _texts = JsonConvert.DeserializeObject<Dictionary<string, T>>(EmbeddedFiles.ReadText(file)!)!;

    public T Get(string? language) => _texts.GetValueOrDefault(language ?? English) ?? _texts[English];
}
