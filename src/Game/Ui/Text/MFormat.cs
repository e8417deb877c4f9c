using System.Text.RegularExpressions;

namespace Mirevale.Ui.Text;

/// <summary>Turns keys and values into what labels show.</summary>
public static partial class MFormat
{
    static readonly EngineLogger _log = new("MFormat");

    public static string UnknownErrorLocalized => Localize("msg.unknown_error");

    public static IReadOnlyList<string> GetLocalizationKeys() => Game.Localization.GetKeys();

    /// <summary>The text of a key in the player's language, with its places filled. Nothing for no key.</summary>
    public static string Localize(string? key, params ReadOnlySpan<object?> args) =>
        string.IsNullOrEmpty(key) ? "" : Game.Localization.Get(key, args).FixNewLine();

    public static string LanguageName(string languageCode) => Localize("Language.Name." + languageCode);

    public static string MapTagName(string id) => Localize("MapTag." + id);

    public static string FeatureName(string featureId) => Localize($"Feature.{featureId}.Name");

    public static string GameError(GameError error, string message) => Localize("Message.GameError", error, message);

    public static string GameError(GameError error, params ReadOnlySpan<object?> args) => Localize($"GameError.{error}", args);

    /// <summary>What is wrong with a text; empty if nothing is.</summary>
    public static string TextValidationConstraint(TextValidatorResult validationResult) => validationResult.Result == TextValidateResultType.Success ? ""
        : $"{Localize($"TextValidationConstraint.{validationResult.Constraint}", validationResult.NameOfTheThing)} {validationResult.Message}";

    public static string PagedAmount(int start, int end, int total) => Localize("PagedRange", start, end, total);

    /// <summary>Fills "{Name}" with the value of that name. A name without a value stays as it stands.</summary>
    public static string FormatWith(string template, IReadOnlyDictionary<string, string> values) =>
        Placeholder.Replace(template, place => values.GetValueOrDefault(place.Groups[1].Value, place.Value));

    public static string ReplaceStrangeSymbols(string str) => str.Replace('—', '-');

    public static string Join(IEnumerable<string> items, string separator) => string.Join(separator, items);

    public static string Reverse(string s) => string.Concat(s.Reverse());

    /// <summary>"#RRGGBB", "#RRGGBBAA", or the name that a colour has on web pages.</summary>
    public static Color ColorFromString(string str)
    {
        if (str.StartsWith('#'))
            return Color.Parse(str);
        var named = System.Drawing.Color.FromName(str);
        return new Color(named.R / 255f, named.G / 255f, named.B / 255f, named.A / 255f);
    }

    [TextFamily("error.")]
    static IEnumerable<string> GameErrors => Enum.GetNames<GameError>();

    [TextFamily("TextValidationConstraint.")]
    static IEnumerable<string> Constraints => Enum.GetNames<TextValidationConstraint>();

    [TextFamily("Language.Name.")]
    static IEnumerable<string> Languages => LocalizationRegistry.Read().LanguageCodes;

    [GeneratedRegex("{(.*?)}")]
    private static partial Regex Placeholder { get; }
}
