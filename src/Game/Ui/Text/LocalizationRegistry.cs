using Newtonsoft.Json;

namespace Mirevale.Ui.Text;

/// <summary>The languages that there are texts for.</summary>
public class LocalizationRegistry
{
    public const string Path = "Localization/LocalizationRegistry";

    public List<string> LanguageCodes = [];

    internal static LocalizationRegistry Read() => JsonConvert.DeserializeObject<LocalizationRegistry>(Assets.Get<TextAsset>(Path)!.Text)!;
}
