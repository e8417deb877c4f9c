using Mirevale.Maps.Storage;
using Mirevale.Menus.Main;
using Mirevale.Workshop.Gallery;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Editor.Hub;

/// <summary>All that the player has made, and the way to make more.</summary>
public class CreateScreen : UIContainer<CreateScreenData>
{
    public MButton CloseButton, CreateButton;
    public MapGalleryView Gallery;

    /// <summary>The newest first.</summary>
    static IEnumerable<MapController> Maps => MapManager.inst.MapControllers.Where(static map => !map.Model.Meta.IsPublished).OrderByDescending(static map => map.Model.Meta.LastEditDate);

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        CreateButton.OnClickEvent += static () => Create().Forget();
        Gallery.OnClickEvent += static map => ScreenManager.inst.Create(new MapScreenData(map));
        this.Follow(MapManager.inst.OnMapsChanged, () => Draw().Forget());
    }

    public override void OnShow() => Draw().Forget();

    public override void OnHide()
    {
    }

    async Task Draw()
    {
        await Task.WhenAll(Maps.Select(MapManager.PrepareMapsForShowingInList));
        if (!IsOpen)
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

    [MenuEntry]
    static MenuEntry Entry() => new(MenuPlace.Named, "Create", "editor", Open)
    {
        Badge = static () => FlowManager.MapEditorIsUnlocked && !Game.Data.Gameplay.SeenMapEditor ? "" : null,
        Requirement = static () => FlowManager.MapEditorCheckRequirement,
    };

    static void Open()
    {
        Game.Data.Gameplay.SeenMapEditor = true;
        MainMenuCanvas.inst!.Draw();
        FlowManager.OpenCreateScreen();
    }

    [Screen(typeof(CreateScreenData))]
    static SceneObject Screen()
    {
        var screen = new CreateScreen { Gallery = new() { Container = Make.List() } };
        SceneObject page = Make.Page(screen, Make.Title("CreateScreen.Title"), screen.CloseButton = Make.CloseButton(), screen.Gallery.Container,
            Make.Footer(screen.CreateButton = Make.Button("CreateScreen.New", Paint.Sun, "plus").Sized(width: 300)));
        page.Add(screen.Gallery);
        return page;
    }
}
