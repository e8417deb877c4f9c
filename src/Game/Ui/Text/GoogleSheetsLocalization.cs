using Mirevale.Core.Profiling;

namespace Mirevale.Ui.Text;

/// <summary>Reads the packaged texts, each language when it is first wanted.</summary>
public class GoogleSheetsLocalization : DataAsset, ILocalization, IValidatable
{
    readonly EngineLogger _log = new("GoogleSheetsLocalization");
    readonly Dictionary<string, Locale> _locales = [];
    readonly List<string> _keys = [];
    readonly HashSet<string> _reported = [];
    LocalizationRegistry _runtimeRegistry = new();
    string _currentLanguage = "en";
    Locale? _currentLocale;

    /// <summary>Every device gets the language below.</summary>
    public bool ForceLanguage;
    public string? ForcedLanguage;

    /// <summary>For devices whose language has no texts.</summary>
    public string FallbackLanguage;

    /// <summary>Languages that are shown in that of their key. The first entry that lists one decides.</summary>
    public List<KeyValue<DeviceLanguage, List<DeviceLanguage>>> LanguageMapping = [];
    public string NullKeyString = "[NULL KEY]";

    public Signal<Action> OnLanguageChanged { get; } = new();

    public void Init()
    {
        LoadProfiler.Mark("Localization Init");
        Assets.Get<TextAsset>(LocalizationRegistry.Path);
        LoadProfiler.Mark("Localization Resources");
        _runtimeRegistry = LocalizationRegistry.Read();
        LoadProfiler.Mark("Localization parse");
    }

    /// <summary>Of the languages loaded so far.</summary>
    public bool HasKey(string key) => _locales.TryGetValue(_currentLanguage, out Locale? locale) && locale.values.ContainsKey(key);

    public string Get(string? key)
    {
        Locale? locale = CurrentLocale;
        if (key == null)
            return NullKeyString;
        if (locale == null)
            return NoLocaleString(_currentLanguage);
        if (locale.values.TryGetValue(key, out string? text))
            return text;
        Report(key, "it has no text");
        return NoKeyString(key);
    }

    public string Get(string? key, params ReadOnlySpan<object?> args)
    {
        try
        {
            return key == null ? NullKeyString : CurrentLocale?.Format(key, args) ?? Get(key);
        }
        catch (FormatException e)
        {
            Report(key!, e.Message);
            return Get(key);
        }
    }

    public IReadOnlyList<string> GetKeys() => _keys;

    public void SetLanguage(string language)
    {
        _currentLocale = GetLocale(language);
        _currentLanguage = language;
        OnLanguageChanged.Handlers?.Invoke();
    }

    public string GetLanguage() => _currentLanguage;

    public string DetermineLanguage()
    {
        if (ForceLanguage)
            return ForcedLanguage!;
        DeviceLanguage language = LocalizationUtils.LanguageOf(App.Culture);
        if (LanguageMapping.Find(entry => entry.value.Contains(language)) is { } shownIn)
            language = shownIn.key;
        string code = LocalizationUtils.GetLanguageCode(language);
        return _runtimeRegistry.LanguageCodes.Contains(code) ? code : FallbackLanguage;
    }

    public Locale? GetLocale(string languageCode)
    {
        if (_locales.TryGetValue(languageCode, out Locale? locale))
            return locale;
        if (_runtimeRegistry.LanguageCodes.Contains(languageCode))
            return LoadAndParseLanguage(languageCode);
        _log.Error($"LanguageCode '{languageCode}' is not supported!");
        return null;
    }

    public Locale LoadAndParseLanguage(string languageCode)
    {
        Locale locale = Locale.Read(languageCode);
        _keys.AddRange(locale.values.Keys);
        return _locales[languageCode] = locale;
    }

    public IEnumerable<string> Validate() => LocalizationValidator.Validate();

    public string NoKeyString(string key) => $"[NO KEY '{key}']";

    public string NoLocaleString(string locale) => $"[NO LOCALE '{locale}']";

    /// <summary>A language without texts is looked for each time, and says so.</summary>
    Locale? CurrentLocale => _currentLocale ??= GetLocale(_currentLanguage);

    /// <summary>Once for each key: labels ask again in every frame.</summary>
    void Report(string key, string problem)
    {
        if (_reported.Add(key))
            _log.Error($"Text '{key}' in '{_currentLanguage}': {problem}");
    }
}
