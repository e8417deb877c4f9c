using System.Text.RegularExpressions;

namespace Mirevale.Ui.Text;

/// <summary>Formats keys and values as text for the player.</summary>
public static partial class MFormat
{
    static readonly EngineLogger _log = new("MFormat");

    public static string UnknownErrorLocalized => Localize("msg.unknown_error");

    public static IReadOnlyList<string> GetLocalizationKeys() => Game.Localization.GetKeys();

    /// <summary>Returns the localised string for a key, with its placeholders filled in. Returns an empty string if there is no key.</summary>
    public static string Localize(string? key, params ReadOnlySpan<object?> args) =>
        string.IsNullOrEmpty(key) ? "" : Game.Localization.Get(key, args).FixNewLine();

    public static string LanguageName(string languageCode) => Localize("Language.Name." + languageCode);

    public static string MapTagName(string id) => Localize("MapTag." + id);

    public static string FeatureName(string featureId) => Localize($"Feature.{featureId}.Name");

    public static string GameError(GameError error, string message) => Localize("Message.GameError", error, message);

    public static string GameError(GameError error, params ReadOnlySpan<object?> args) => Localize($"GameError.{error}", args);

    /// <summary>Explains what is wrong with text the player has entered. Returns an empty string if it is valid.</summary>
    public static string TextValidationConstraint(TextValidatorResult validationResult) => validationResult.Result == TextValidateResultType.Success ? ""
        : $"{Localize($"TextValidationConstraint.{validationResult.Constraint}", validationResult.NameOfTheThing)} {validationResult.Message}";

    public static string PagedAmount(int start, int end, int total) => Localize("PagedRange", start, end, total);

    /// <summary>Replaces placeholders such as "{Name}" with the values of the same names. Leaves unknown ones as they are.</summary>
    public static string FormatWith(string template, IReadOnlyDictionary<string, string> values) =>
        Placeholder.Replace(template, match => values.GetValueOrDefault(match.Groups[1].Value, match.Value));

    public static string ReplaceStrangeSymbols(string str) => str.Replace('—', '-');

    public static string Join(IEnumerable<string> items, string separator) => string.Join(separator, items);

    public static string Reverse(string s) => string.Concat(s.Reverse());

    /// <summary>Parses "#RRGGBB", "#RRGGBBAA" or an HTML colour name.</summary>
    public static Color ColorFromString(string str)
    {
        if (str.StartsWith('#'))
            return Color.Parse(str);
        var namedColor = System.Drawing.Color.FromName(str);
        return new Color(namedColor.R / 255f, namedColor.G / 255f, namedColor.B / 255f, namedColor.A / 255f);
    }

    [GeneratedTextKeys("error.")]
    static IEnumerable<string> GameErrors => Enum.GetNames<GameError>();

    [GeneratedTextKeys("TextValidationConstraint.")]
    static IEnumerable<string> Constraints => Enum.GetNames<TextValidationConstraint>();

    [GeneratedTextKeys("Language.Name.")]
    static IEnumerable<string> Languages => LocalizationRegistry.Read().LanguageCodes;

    [GeneratedRegex("{(.*?)}")]
    private static partial Regex Placeholder { get; }
}
