namespace Mirevale.Workshop;

public class WorkshopTabInfo : TabInfo
{
    public WorkshopGroupType Group;

    public override string LKey => $"Workshop.Tab.Name.{Group}";
}
