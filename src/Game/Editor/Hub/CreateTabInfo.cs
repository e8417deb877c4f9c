namespace Mirevale.Editor.Hub;

public class CreateTabInfo : DataAsset
{
    public Sprite Icon;
    public bool IsSelectable = true;
    public bool Enabled;

    public string Id => Name;

    public string LKey => $"CreateTab.Name.{Name}";
}
