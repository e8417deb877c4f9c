using Mirevale.Maps.Storage;
using Mirevale.Workshop.Gallery;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Editor.Hub;

/// <summary>The maps of this device, and the way to a new one.</summary>
public class CreateTabPanel_Maps : Component
{
    public MButton CreateButton, FileButton;
    public MapGalleryView Gallery;

    /// <summary>The newest first.</summary>
    static IEnumerable<MapController> Maps => MapManager.inst.MapControllers.Where(static map => !map.Model.Meta.IsPublished).OrderByDescending(static map => map.Model.Meta.LastEditDate);

    protected override void OnCreated()
    {
        CreateButton.OnClickEvent += static () => Create().Forget();
        FileButton.OnClickEvent += static () => OpenFile().Forget();
        Gallery.OnClickEvent += static map => ScreenManager.inst.Create(new MapScreenData(map));
        this.Follow(MapManager.inst.OnMapsChanged, () => Draw().Forget());
    }

    protected override void OnEnabled() => Draw().Forget();

    async Task Draw()
    {
        await Task.WhenAll(Maps.Select(MapManager.PrepareMapsForShowingInList));
        if (!this.Exists())
            return;
        ILookup<bool, MapController> maps = Maps.ToLookup(static map => map.Model.Meta is { CanEdit: true, IsImported: false });
        var groups = new List<GroupModel> { new(MFormat.Localize("MapGroup.MyUnpublished"), MFormat.Localize("NoMapsCreatedYet"), [.. maps[true]]) };
        if (maps[false].Any())
            groups.Add(new(MFormat.Localize("MapGroup.Imported"), "", [.. maps[false]]));
        Gallery.Draw(groups);
    }

    static async Task Create()
    {
        if (await MapManager.inst.TryCreateNewMapDialog() is { } map)
            ScreenManager.inst.Create(new MapScreenData(map));
    }

    static async Task OpenFile()
    {
        if (await MapManager.PickImportFile() is { } path)
            App.Opened.Add(path);
    }

    internal static SceneObject Build()
    {
        var panel = new CreateTabPanel_Maps { Gallery = new() { Container = Make.List() }, CreateButton = Make.Button("CreateScreen.New", Paint.Sun, "plus").Sized(width: 300), FileButton = Make.Button("CreateScreen.FromFile").Sized(width: 300) };
        SceneObject whole = Make.Column(panel.Gallery.Container, Make.Footer(panel.FileButton, panel.CreateButton)).Growing();
        whole.Name = "Maps";
        whole.Add(panel);
        whole.Add(panel.Gallery);
        return whole;
    }
}
