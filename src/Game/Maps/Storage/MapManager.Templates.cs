using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Maps.Storage;

/// <summary>Creates new maps from templates.</summary>
public partial class MapManager
{
    Task<List<MapController>>? _mapTemplates;

    /// <summary>Asks the player to choose a template, and creates a map from it. Returns null if they cancel.</summary>
    public async Task<MapController?> TryCreateNewMapDialog()
    {
        if (_mapTemplates is { IsCompleted: false })
            return null;   // after a double-click, the dialog is already about to open
        List<MapController> templates = await (_mapTemplates ??= LoadTemplates());
        MapTemplateData? chosen = null;
        UIContainer dialog = ScreenManager.inst.Create(new SelectionScreenData
        {
            Title = MFormat.Localize("SelectMapTemplate.Title"),
            Options = [new MapTemplateData(Map: null), .. templates.Select(static map => new MapTemplateData(map))],
            OnConfirmEvent = options => chosen = (MapTemplateData)options[0],
        })!;
        await After.True(() => !dialog.IsOpen);
        return chosen == null ? null : chosen.Map == null ? await CreateNewMap() : await CreateFromTemplate(chosen.Map);
    }

    async Task<MapController> CreateFromTemplate(MapController template)
    {
        MapController map = await CreateMapCopy(template);
        MetaModel meta = map.Model.Meta;
        (meta.Name, meta.Lang, meta.GameVersion) = (MFormat.Localize("Map.DefaultName"), Game.Language, Game.Version);
        map.Meta.SetDirty(true);
        await map.SaveDirty();
        NotifyMapsChanged();   // otherwise, lists would still show the template's name
        return map;
    }

    /// <summary>Loads the map templates. If this fails, players can still start from an empty map.</summary>
    async Task<List<MapController>> LoadTemplates()
    {
        try
        {
            return [.. await Task.WhenAll(MapTemplates.CreatePackages().Select(package => ImportFromBytes(package, MapStorageLocation.Templates)))];
        }
        catch (Exception e)
        {
            _log.Error($"Failed to load map templates {e}");
            return [];
        }
    }
}
