using Mirevale.Editor.Hub;
using Mirevale.Maps.Storage;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Workshop.Browser;

/// <summary>Lists the maps by other players that the player has downloaded, on this computer or elsewhere.</summary>
public class WorkshopContainer_Downloaded : WorkshopContainer
{
    public MButton FileButton;

    /// <summary>All maps the player owns according to the server, or null if the server doesn't respond.</summary>
    List<MapDto>? _ownedMaps = [];

    public override WorkshopGroupType GroupType => WorkshopGroupType.Maps_Downloaded;

    protected override void OnInit()
    {
        FileButton.OnClickEvent += static () => CreateTabPanel_Maps.OpenMapFile().Forget();
        this.Observe(MapManager.inst.OnMapsChanged, Draw);
    }

    protected override void OnOpen()
    {
        Draw();
        Load(FetchOwnedMaps, ownedMaps =>
        {
            _ownedMaps = ownedMaps;
            Draw();
        }).Forget();
    }

    /// <summary>Does nothing, because the maps on this computer are already visible.</summary>
    protected override void ShowLoading()
    {
    }

    void Draw()
    {
        List<MapModel> maps = [.. MapManager.inst.MapControllers.Select(static map => map.Model)];
        ILookup<bool, MapModel> importsByIsFile = maps.Where(static map => map.IsUnmodifiedImport).OrderByDescending(static map => map.Meta.ImportDate).ToLookup(static map => map.Meta.OnlineId == 0);
        var groups = new List<GroupModel> { new(MFormat.Localize("MapGroup.Here"), MFormat.Localize("NoMapsDownloadedYet"), [.. importsByIsFile[false]]) };
        if (importsByIsFile[true].Any())
            groups.Add(new(MFormat.Localize("MapGroup.Files"), "", [.. importsByIsFile[true]]));   // listed separately, because a map file from a friend can look the same as the published map
        HashSet<Guid> localIds = [.. maps.Select(static map => map.FileId), .. maps.Select(static map => MapManager.GetDeterministicExportMapId(map.FileId))];
        if (_ownedMaps == null)
            groups.Add(CreateNoResponseGroup(MFormat.Localize("MapGroup.Elsewhere")));
        else if (_ownedMaps.FindAll(map => !localIds.Contains(map.FileId)) is { Count: > 0 } remoteMaps)
            groups.Add(new(MFormat.Localize("MapGroup.Elsewhere"), "", remoteMaps));
        Gallery.Draw(groups);
    }
}
