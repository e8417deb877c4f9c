using Mirevale.Maps.Storage;
using Mirevale.Workshop.Gallery;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Editor.Hub;

/// <summary>Lists the unpublished maps on this device, and has buttons for adding more.</summary>
public class CreateTabPanel_Maps : Component
{
    public MButton CreateButton, FileButton;
    public MapGalleryView Gallery;

    /// <summary>All unpublished maps, newest first.</summary>
    static IEnumerable<MapModel> Maps => MapManager.inst.MapControllers.Select(static map => map.Model).Where(static map => !map.Meta.IsPublished).OrderByDescending(static map => map.Meta.LastEditDate);

    protected override void OnCreated()
    {
        CreateButton.OnClickEvent += static () => CreateMap().Forget();
        FileButton.OnClickEvent += static () => OpenMapFile().Forget();
        this.Observe(MapManager.inst.OnMapsChanged, Draw);
    }

    protected override void OnEnabled() => Draw();

    void Draw()
    {
        ILookup<bool, MapModel> maps = Maps.ToLookup(static map => map is { IsUnmodifiedImport: false, Meta.CanEdit: true });
        var groups = new List<GroupModel> { new(MFormat.Localize("MapGroup.MyUnpublished"), MFormat.Localize("NoMapsCreatedYet"), [.. maps[true]]) };
        if (maps[false].Any())
            groups.Add(new(MFormat.Localize("MapGroup.Imported"), "", [.. maps[false]]));
        Gallery.Draw(groups);
    }

    internal static async Task CreateMap()
    {
        if (await MapManager.inst.TryCreateNewMapDialog() is { } map)
            ScreenManager.inst.Create(new MapScreenData(map));
    }

    internal static async Task OpenMapFile()
    {
        if (await MapManager.PickImportFile() is { } path)
            App.OpenRequests.Add(path);
    }

    internal static SceneObject Build()
    {
        var panel = new CreateTabPanel_Maps { Gallery = new() { Container = UiKit.List() }, CreateButton = UiKit.Button("CreateScreen.New", Palette.Sun, "plus").Sized(width: 300), FileButton = UiKit.Button("CreateScreen.FromFile").Sized(width: 300) };
        SceneObject root = UiKit.Column(panel.Gallery.Container, UiKit.Footer(panel.FileButton, panel.CreateButton)).Growing();
        root.Name = "Maps";
        root.Add(panel);
        root.Add(panel.Gallery);
        return root;
    }
}
