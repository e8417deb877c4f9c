using Mirevale.Ui.Text;

namespace Mirevale.Tests.Ui.Text;

/// <summary>Returns keys and arguments instead of texts, such as "days(3)".</summary>
sealed class FakeLocalization(string language) : ILocalization
{
    public Signal<Action> OnLanguageChanged { get; } = new();

    public bool HasKey(string key) => true;

    public string Get(string? key) => $"{key}";

    public string Get(string? key, params ReadOnlySpan<object?> args) => args.Length == 0 ? $"{key}" : $"{key}({string.Join(", ", args.ToArray())})";

    public IReadOnlyList<string> GetKeys() => [];

    public void SetLanguage(string language)
    {
    }

    public string GetLanguage() => language;

    public string DetermineLanguage() => language;
}
