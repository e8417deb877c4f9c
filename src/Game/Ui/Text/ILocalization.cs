namespace Mirevale.Ui.Text;

/// <summary>Looks up localised strings by key, in the current language.</summary>
public interface ILocalization
{
    bool HasKey(string key);

    string Get(string? key);

    string Get(string? key, params ReadOnlySpan<object?> args);

    IReadOnlyList<string> GetKeys();

    void SetLanguage(string language);

    string GetLanguage();

    /// <summary>Returns the best supported language for this device.</summary>
    string DetermineLanguage();

    Signal<Action> OnLanguageChanged { get; }
}
