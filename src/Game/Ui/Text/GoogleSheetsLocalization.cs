namespace Mirevale.Ui.Text;

/// <summary>Every text is its key.</summary>
[NotBuilt]
public class GoogleSheetsLocalization : DataAsset, ILocalization
{
    /// <summary>For devices whose language has no texts.</summary>
    public string FallbackLanguage;

    string _currentLanguage = "en";

    public event Action? OnLanguageChanged;

    public void Init()
    {
    }

    public bool HasKey(string key) => false;

    public string Get(string key) => key;

    public string Get(string key, params object[] args) => key;

    public IReadOnlyList<string> GetKeys() => [];

    public void SetLanguage(string language)
    {
        _currentLanguage = language;
        OnLanguageChanged?.Invoke();
    }

    public string GetLanguage() => _currentLanguage;

    public string DetermineLanguage() => FallbackLanguage;
}
