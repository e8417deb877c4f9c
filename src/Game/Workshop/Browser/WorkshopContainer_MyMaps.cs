using Mirevale.Editor.Hub;
using Mirevale.Maps.Storage;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Workshop.Browser;

/// <summary>What the player builds, the newest first.</summary>
public class WorkshopContainer_MyMaps : WorkshopContainer
{
    public MButton CreateButton;

    public override WorkshopGroupType GroupType => WorkshopGroupType.Maps_My;

    protected override void OnInit()
    {
        CreateButton.OnClickEvent += static () => CreateTabPanel_Maps.Create().Forget();
        this.Follow(MapManager.inst.OnMapsChanged, OnOpen);
    }

    protected override void OnOpen()
    {
        bool canBuild = FlowManager.MapEditorIsUnlocked;
        CreateButton.SetInteractiable(canBuild);
        Gallery.Draw(new GroupModel(MFormat.Localize("MapGroup.MyUnpublished"),
            canBuild ? MFormat.Localize("NoMapsCreatedYet") : MFormat.Localize("Workshop.BuildLater", FlowManager.MapEditorCheckRequirement.Message),
            [.. MapManager.inst.OwnMaps.Select(static map => map.Model).OrderByDescending(static map => map.Meta.LastEditDate)]));
    }
}
