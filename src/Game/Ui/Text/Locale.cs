using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Mirevale.Ui.Text;

/// <summary>All localised strings of one language.</summary>
public class Locale
{
    public const string Folder = "Localization/Languages/";

    readonly Dictionary<string, CompositeFormat> _formats = [];

    public string LanguageCode;
    public Dictionary<string, string> values = [];   // localised strings by key

    internal static Locale Read(string languageCode) => JsonConvert.DeserializeObject<Locale>(Assets.Get<TextAsset>(Folder + languageCode)!.Text)!;

    /// <summary>Returns the localised string for a key, with its placeholders filled in. Returns null if there is none.</summary>
    internal string? Format(string key, ReadOnlySpan<object?> args)
    {
        if (!values.TryGetValue(key, out string? text) || !text.AsSpan().ContainsAny('{', '}'))
            return text;
        if (!_formats.TryGetValue(key, out CompositeFormat? format))
            _formats.Add(key, format = CompositeFormat.Parse(text));
        return string.Format(CultureInfo.InvariantCulture, format, args);
    }
}
