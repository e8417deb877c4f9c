using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Ui.Text;

public class LanguageInfo : DataAsset, ISelectableOption
{
    public string LanguageCode;
    public Sprite Icon;
    public int Order;
}
