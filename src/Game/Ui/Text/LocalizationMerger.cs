using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.Ui.Text;

/// <summary>Merges the text files of each language into one asset. Each feature has its own file, such as "Localization/Texts/en/Screens".</summary>
static class LocalizationMerger
{
    [AtStart]
    static void Register()
    {
        if (!Assets.Has<TextAsset>(LocalizationRegistry.Path))
            return;   // started without the game's content
        foreach (string language in LocalizationRegistry.Read().LanguageCodes)
            Assets.Add(Locale.Folder + language, () => new TextAsset(language, MergeTexts(language)));
    }

    static string MergeTexts(string language)
    {
        var texts = new JObject();
        foreach (TextAsset file in Assets.All<TextAsset>("Localization/Texts/" + language))
            foreach (JProperty text in Read(file).Properties())
                if (texts.TryAdd(text.Name, text.Value))
                    AddGameErrorAlias(texts, text);
                else
                    EngineLog.Error($"The text '{text.Name}' is defined twice in '{language}'.");
        return new JObject { ["LanguageCode"] = language, ["values"] = texts }.ToString(Formatting.None);
    }

    /// <summary>Makes error messages available under a second key, so they only need to be written once.</summary>
    static void AddGameErrorAlias(JObject texts, JProperty text)
    {
        if (text.Name.StartsWith("error.", StringComparison.Ordinal))
            texts["GameError." + text.Name["error.".Length..]] = text.Value;
    }

    static JObject Read(TextAsset file) => JObject.Parse(file.Text, new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error });
}
