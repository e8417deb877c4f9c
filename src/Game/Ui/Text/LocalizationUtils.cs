using System.Globalization;

namespace Mirevale.Ui.Text;

public static class LocalizationUtils
{
    static readonly Dictionary<DeviceLanguage, string> Iso639_1 = new()
    {
        [DeviceLanguage.Afrikaans] = "af",
        [DeviceLanguage.Arabic] = "ar",
        [DeviceLanguage.Basque] = "eu",
        [DeviceLanguage.Belarusian] = "be",
        [DeviceLanguage.Bulgarian] = "bg",
        [DeviceLanguage.Catalan] = "ca",
        [DeviceLanguage.Chinese] = "zh",
        [DeviceLanguage.ChineseSimplified] = "zh-Hans",
        [DeviceLanguage.ChineseTraditional] = "zh-Hant",
        [DeviceLanguage.Czech] = "cs",
        [DeviceLanguage.Danish] = "da",
        [DeviceLanguage.Dutch] = "nl",
        [DeviceLanguage.English] = "en",
        [DeviceLanguage.Estonian] = "et",
        [DeviceLanguage.Faroese] = "fo",
        [DeviceLanguage.Finnish] = "fi",
        [DeviceLanguage.French] = "fr",
        [DeviceLanguage.German] = "de",
        [DeviceLanguage.Greek] = "el",
        [DeviceLanguage.Hebrew] = "he",
        [DeviceLanguage.Hungarian] = "hu",
        [DeviceLanguage.Icelandic] = "is",
        [DeviceLanguage.Indonesian] = "id",
        [DeviceLanguage.Italian] = "it",
        [DeviceLanguage.Japanese] = "ja",
        [DeviceLanguage.Korean] = "ko",
        [DeviceLanguage.Latvian] = "lv",
        [DeviceLanguage.Lithuanian] = "lt",
        [DeviceLanguage.Norwegian] = "no",
        [DeviceLanguage.Polish] = "pl",
        [DeviceLanguage.Portuguese] = "pt",
        [DeviceLanguage.Romanian] = "ro",
        [DeviceLanguage.Russian] = "ru",
        [DeviceLanguage.SerboCroatian] = "sh",
        [DeviceLanguage.Slovak] = "sk",
        [DeviceLanguage.Slovenian] = "sl",
        [DeviceLanguage.Spanish] = "es",
        [DeviceLanguage.Swedish] = "sv",
        [DeviceLanguage.Thai] = "th",
        [DeviceLanguage.Turkish] = "tr",
        [DeviceLanguage.Ukrainian] = "uk",
        [DeviceLanguage.Vietnamese] = "vi",
    };

    /// <summary>Returns a language's code, or "en" if it has none.</summary>
    public static string GetLanguageCode(DeviceLanguage language) => Iso639_1.GetValueOrDefault(language, "en");

    /// <summary>Returns the language of a culture or of its closest parent, e.g. German for "de-AT".</summary>
    internal static DeviceLanguage GetDeviceLanguage(CultureInfo culture) => culture.Name switch
    {
        "" => DeviceLanguage.Unknown,
        "nb" or "nn" => DeviceLanguage.Norwegian,
        "bs" or "hr" or "sr" => DeviceLanguage.SerboCroatian,
        "hi" => DeviceLanguage.Hindi,
        var name => Iso639_1.FirstOrDefault(entry => entry.Value == name) is { Value: not null } found ? found.Key : GetDeviceLanguage(culture.Parent),
    };
}
