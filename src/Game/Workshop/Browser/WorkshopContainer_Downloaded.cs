using Mirevale.Editor.Hub;
using Mirevale.Maps.Storage;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Workshop.Browser;

/// <summary>What the player has from others: on this computer, and what he could have here again.</summary>
public class WorkshopContainer_Downloaded : WorkshopContainer
{
    public MButton FileButton;

    /// <summary>All that is his on the server, wherever else it is. Null if that can't be known.</summary>
    List<MapDto>? _owned = [];

    public override WorkshopGroupType GroupType => WorkshopGroupType.Maps_Downloaded;

    protected override void OnInit()
    {
        FileButton.OnClickEvent += static () => CreateTabPanel_Maps.OpenFile().Forget();
        this.Observe(MapManager.inst.OnMapsChanged, Draw);
    }

    protected override void OnOpen()
    {
        Draw();
        Ask(FindOwned, owned =>
        {
            _owned = owned;
            Draw();
        }).Forget();
    }

    /// <summary>The maps that are here can be seen meanwhile.</summary>
    protected override void ShowWaiting()
    {
    }

    void Draw()
    {
        List<MapModel> maps = [.. MapManager.inst.MapControllers.Select(static map => map.Model)];
        ILookup<bool, MapModel> imported = maps.Where(static map => map.IsUnmodifiedImport).OrderByDescending(static map => map.Meta.ImportDate).ToLookup(static map => map.Meta.OnlineId == 0);
        var groups = new List<GroupModel> { new(MFormat.Localize("MapGroup.Here"), MFormat.Localize("NoMapsDownloadedYet"), [.. imported[false]]) };
        if (imported[true].Any())
            groups.Add(new(MFormat.Localize("MapGroup.Files"), "", [.. imported[true]]));   // a friend's may look like the published one
        HashSet<Guid> here = [.. maps.Select(static map => map.FileId), .. maps.Select(static map => MapManager.GetDeterministicExportMapId(map.FileId))];
        if (_owned == null)
            groups.Add(NoAnswer(MFormat.Localize("MapGroup.Elsewhere")));
        else if (_owned.FindAll(map => !here.Contains(map.FileId)) is { Count: > 0 } elsewhere)
            groups.Add(new(MFormat.Localize("MapGroup.Elsewhere"), "", elsewhere));
        Gallery.Draw(groups);
    }
}
