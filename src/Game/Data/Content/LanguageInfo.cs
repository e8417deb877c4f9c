using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Data.Content;

public class LanguageInfo : DataAsset, ISelectableOption
{
    public string LanguageCode;
    public Sprite Icon;
    public int Order;
}
