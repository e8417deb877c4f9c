namespace Mirevale.Ui.Screens.Selection;

public class BasicOption : ISelectableOption
{
    /// <summary>The caller's own key.</summary>
    public string Id = "";
    public Sprite? Icon;
    public string LocalizedName = "";

    /// <summary>Of the button that shows it.</summary>
    public string TemplateId = "";
    public Color? ButtonBackgroundColor;
}
