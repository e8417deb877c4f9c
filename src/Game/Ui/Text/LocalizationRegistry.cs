using Newtonsoft.Json;

namespace Mirevale.Ui.Text;

/// <summary>Lists the supported languages.</summary>
public class LocalizationRegistry
{
    public const string Path = "Localization/LocalizationRegistry";

    public List<string> LanguageCodes = [];

    internal static LocalizationRegistry Read() => JsonConvert.DeserializeObject<LocalizationRegistry>(Assets.Get<TextAsset>(Path)!.Text)!;
}
