namespace Mirevale.Ui.Screens.Selection;

public class BasicOption : ISelectableOption
{
    public string Id = "";   // identifies the option for the caller
    public Sprite? Icon;
    public string LocalizedName = "";
    public string TemplateId = "";   // selects the BasicOptionButton to use
    public Color? ButtonBackgroundColor;
}
