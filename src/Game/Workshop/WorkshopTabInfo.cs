namespace Mirevale.Workshop;

public class WorkshopTabInfo : DataAsset
{
    public WorkshopGroupType Group;
    public Sprite Icon;
    public bool IsSelectable = true;
    public bool Enabled;

    public string LKey => $"Workshop.Tab.Name.{Group}";
}
