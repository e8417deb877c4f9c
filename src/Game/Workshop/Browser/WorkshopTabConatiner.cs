namespace Mirevale.Workshop.Browser;

public class WorkshopTabConatiner : InfoTabs<WorkshopTabInfo>
{
    protected override List<WorkshopTabInfo> Infos => Game.contentManager.WorkshopTabInfos;
}
