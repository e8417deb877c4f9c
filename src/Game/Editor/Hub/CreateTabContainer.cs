namespace Mirevale.Editor.Hub;

public class CreateTabContainer : InfoTabs<CreateTabInfo>
{
    protected override List<CreateTabInfo> Infos => Game.contentManager.CreateTabInfos;
}
