using System.Text;
using System.Text.RegularExpressions;

namespace Mirevale.Ui.Text;

/// <summary>Checks that every localised string exists in all languages, with the same placeholders.</summary>
static partial class LocalizationValidator
{
    static Locale[] Locales
    {
        get => field ??= [.. LocalizationRegistry.Read().LanguageCodes.Select(Locale.Read)];
        set;
    }

    public static IEnumerable<string> Keys => Locales.SelectMany(static locale => locale.values.Keys).Distinct();

    /// <summary>The localisation keys built in code, which a text search wouldn't find. Marked with <see cref="GeneratedTextKeysAttribute"/>.</summary>
    public static IEnumerable<string> GeneratedKeys =>
        MarkedMember.All<GeneratedTextKeysAttribute>().SelectMany(static property => property.CreateDelegate<Func<IEnumerable<string>>>()().Select(name => property.FirstArgument + name));

    public static bool HasKey(string key) => Array.Exists(Locales, locale => locale.values.ContainsKey(key));

    public static IEnumerable<string> Validate() =>
    [
        .. ValidateLocales(Locales),
        .. Locales.Where(static locale => !Assets.Has<LanguageInfo>("Content/Languages/" + locale.LanguageCode)).Select(static locale => $"Players can't choose '{locale.LanguageCode}', because it isn't in Content/Languages."),
        .. Enum.GetNames<TextIcon>().Skip(1).Where(static icon => !Assets.Has<Sprite>(MFormat.IconPath + icon)).Select(static icon => $"The icon '{icon}' has no picture."),
    ];

    /// <summary>Reports localised strings that don't exist in every language, or whose placeholders differ.</summary>
    public static IEnumerable<string> ValidateLocales(Locale[] locales) =>
        GeneratedKeys.Union(locales.SelectMany(locale => locale.values.Keys)).SelectMany(key => ValidateKey(key, locales));

    static IEnumerable<string> ValidateKey(string key, Locale[] locales)
    {
        HashSet<string> placeholders = [];
        foreach (Locale locale in locales)
        {
            if (!locale.values.TryGetValue(key, out string? text))
                yield return $"Texts/{locale.LanguageCode} has no text '{key}'.";
            else if (!IsValidFormat(text))
                yield return $"The text '{key}' in '{locale.LanguageCode}' has a stray brace.";
            else
                placeholders.Add(DescribePlaceholders(text));
        }
        if (placeholders.Count > 1)
            yield return $"The placeholders of the text '{key}' differ between languages: {string.Join(" or ", placeholders)}.";
    }

    static bool IsValidFormat(string text)
    {
        try
        {
            CompositeFormat.Parse(NamedPlaceholder.Replace(text, ""));
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    static string DescribePlaceholders(string text) => $"[{string.Join(' ', Placeholder.Matches(text).Select(match => match.Value).Distinct().Order())}]";

    /// <summary>Matches the named placeholders used in strings about requirements.</summary>
    [GeneratedRegex(@"\{(?:MY|TARGET)\}")]
    private static partial Regex NamedPlaceholder { get; }

    /// <summary>Matches the number in "{0:F1}", or the name in "{TARGET}".</summary>
    [GeneratedRegex(@"(?<=\{)\w+")]
    private static partial Regex Placeholder { get; }

    [AtStart]
    static void ResetStatics() => Locales = null!;
}
