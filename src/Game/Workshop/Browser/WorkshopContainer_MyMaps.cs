using Mirevale.Editor.Hub;
using Mirevale.Maps.Storage;
using Mirevale.Menus;
using Mirevale.Online.Api;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Workshop.Browser;

/// <summary>Lists the maps the player is building, newest first, and those they've published.</summary>
public class WorkshopContainer_MyMaps : WorkshopContainer
{
    public MButton CreateButton;

    List<MapDto> _publishedMaps = [];

    public override WorkshopGroupType GroupType => WorkshopGroupType.Maps_My;

    protected override void OnInit()
    {
        CreateButton.OnClickEvent += static () => CreateTabPanel_Maps.CreateMap().Forget();
        this.Observe(MapManager.inst.OnMapsChanged, Draw);
    }

    protected override void OnOpen()
    {
        Draw();
        Load(FetchOwnedMaps, ownedMaps =>
        {
            _publishedMaps = ownedMaps?.FindAll(static map => map.Creator?.Id == Client.PlayerManager.Current!.Id) ?? _publishedMaps;
            Draw();
        }).Forget();
    }

    /// <summary>Does nothing, because the maps on this computer are already visible.</summary>
    protected override void ShowLoading()
    {
    }

    void Draw()
    {
        bool canBuild = FlowManager.MapEditorIsUnlocked;
        CreateButton.SetInteractiable(canBuild);
        var groups = new List<GroupModel>
        {
            new(MFormat.Localize("MapGroup.MyUnpublished"),
                canBuild ? MFormat.Localize("NoMapsCreatedYet") : MFormat.Localize("Workshop.BuildLater", FlowManager.MapEditorCheckRequirement.Message),
                [.. MapManager.inst.OwnMaps.Select(static map => map.Model).OrderByDescending(static map => map.Meta.LastEditDate)]),
        };
        if (_publishedMaps.Count > 0)
            groups.Add(new(MFormat.Localize("MapGroup.Published"), "", _publishedMaps));
        Gallery.Draw(groups);
    }
}
