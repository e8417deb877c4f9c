using System.Globalization;
using MiniExcelLibs;
using Newtonsoft.Json.Linq;

namespace Mirevale.DevTools;

/// <summary>
/// Imports translations from a spreadsheet. Its "Localization" sheet has two header rows, the second with the language codes, and then a row for each text:
/// the key, a remark, and the translation into each language.
/// </summary>
static class TextImport
{
    const string NewTextsFile = "New.json";

    /// <summary>Imports a spreadsheet from a file or a web address. Usage: do texts.import translated.xlsx content/Localization.</summary>
    [Command("texts.import")]
    static async Task Import(string spreadsheet, string folder)
    {
        if (!App.IsWebAddress(spreadsheet))
        {
            Write(ParseXLSX(await File.ReadAllBytesAsync(spreadsheet)), folder);
            return;
        }
        WebResponse response = await Web.Send(new() { Address = spreadsheet, TimeoutSeconds = 60 });
        if (response.IsSuccess)
            Write(ParseXLSX(response.Bytes), folder);
        else
            EngineLog.Error($"Can't download the spreadsheet: {response.Error}");
    }

    internal static List<Locale> ParseXLSX(byte[] bytes)
    {
        IDictionary<string, object?>[] rows = [.. new MemoryStream(bytes).Query(sheetName: "Localization").Cast<IDictionary<string, object?>>()];
        var languages = new List<Locale>();
        foreach ((string column, object? code) in rows[1].Skip(2).Where(static cell => cell.Value != null))
        {
            var language = new Locale { LanguageCode = ToText(code) };
            foreach (IDictionary<string, object?> row in rows.Skip(2))
                if (ToText(row["A"]) is { Length: > 0 } key && ToText(row[column]) is { Length: > 0 } text)
                    language.values[key] = text;
            languages.Add(language);
        }
        return languages;
    }

    /// <summary>Writes each text to the file that already contains its key in any language. Keys that aren't in the spreadsheet keep their current texts.</summary>
    internal static void Write(List<Locale> languages, string folder)
    {
        string textsFolder = Path.Combine(folder, "Texts"), registryFile = Path.Combine(folder, "LocalizationRegistry.json");
        Dictionary<string, string> fileByKey = [];
        foreach (string file in Directory.EnumerateFiles(textsFolder, "*.json", SearchOption.AllDirectories))
            foreach (JProperty text in Read(file).Properties())
                fileByKey[text.Name] = Path.GetFileName(file);
        foreach (Locale language in languages)
        {
            Directory.CreateDirectory(Path.Combine(textsFolder, language.LanguageCode));
            foreach (IGrouping<string, KeyValuePair<string, string>> changed in language.values.GroupBy(text => fileByKey.GetValueOrDefault(text.Key, NewTextsFile)))
            {
                string file = Path.Combine(textsFolder, language.LanguageCode, changed.Key);
                JObject fileTexts = File.Exists(file) ? Read(file) : [];
                foreach ((string key, string text) in changed)
                    fileTexts[key] = text;
                ReadableJson.Save(file, fileTexts);
            }
        }
        JObject registryJson = Read(registryFile);
        registryJson["LanguageCodes"] = new JArray(registryJson["LanguageCodes"]!.Values<string>().Union(languages.Select(static language => language.LanguageCode)));
        ReadableJson.Save(registryFile, registryJson);
    }

    static JObject Read(string file) => JObject.Parse(File.ReadAllText(file));

    static string ToText(object? cell) => Convert.ToString(cell, CultureInfo.InvariantCulture)!;
}
