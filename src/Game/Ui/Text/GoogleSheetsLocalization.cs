using Mirevale.Core.Profiling;

namespace Mirevale.Ui.Text;

/// <summary>Provides the localised strings shipped with the game. Each language is loaded when it is first needed.</summary>
public class GoogleSheetsLocalization : DataAsset, ILocalization, IValidatable
{
    readonly EngineLogger _log = new("GoogleSheetsLocalization");
    readonly Dictionary<string, Locale> _locales = [];
    readonly List<string> _keys = [];
    readonly HashSet<string> _reportedKeys = [];
    LocalizationRegistry _runtimeRegistry = new();
    string _currentLanguage = "en";
    Locale? _currentLocale;

    public bool ForceLanguage;   // ignore the device's language and use ForcedLanguage
    public string? ForcedLanguage;
    public string FallbackLanguage;   // for devices whose language isn't supported
    public List<KeyValue<DeviceLanguage, List<DeviceLanguage>>> LanguageMapping = [];   // maps a supported language to the device languages it replaces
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

    /// <summary>Returns whether the current language has a string for this key. Always false before the language has been loaded.</summary>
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
        LogTextProblem(key, "it doesn't exist");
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
            LogTextProblem(key!, e.Message);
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
        DeviceLanguage language = LocalizationUtils.GetDeviceLanguage(App.Culture);
        if (LanguageMapping.Find(entry => entry.value.Contains(language)) is { } mapping)
            language = mapping.key;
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

    /// <summary>The current language's strings, or null if the language isn't supported.</summary>
    Locale? CurrentLocale => _currentLocale ??= GetLocale(_currentLanguage);

    /// <summary>Logs a problem with a localised string. Only logs each key once, because labels can request the same key every frame.</summary>
    void LogTextProblem(string key, string problem)
    {
        if (_reportedKeys.Add(key))
            _log.Error($"Text '{key}' in '{_currentLanguage}': {problem}");
    }
}
