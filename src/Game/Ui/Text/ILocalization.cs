namespace Mirevale.Ui.Text;

/// <summary>The texts that the player reads, by key, in the current language.</summary>
public interface ILocalization
{
    bool HasKey(string key);

    string Get(string? key);

    string Get(string? key, params ReadOnlySpan<object?> args);

    IReadOnlyList<string> GetKeys();

    void SetLanguage(string language);

    string GetLanguage();

    /// <summary>The language to use on this device.</summary>
    string DetermineLanguage();

    Signal<Action> OnLanguageChanged { get; }
}
