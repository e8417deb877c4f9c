using Mirevale.Maps.Storage;
using Mirevale.Ui.Audio;

namespace Mirevale.Workshop.MapPage;

/// <summary>The page of one map: from here it is played, changed, copied and removed.</summary>
public class MapScreen : UIContainer<MapScreenData>
{
    public MButton CloseButton, PlayButton, EditButton, EditNameButton, CopyButton, RemoveButton;
    public Label NameText, DescriptionText;
    public Image PreviewImage;
    public SceneObject ScreenshotsContainer;

    MapController Map => Data.Map;
    MetaModel Meta => Map.Model.Meta;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        PlayButton.OnClickEvent += () => Leave(() => Game.LoadAndPlayCustomMap(new() { FileId = Meta.FileId, OnlineId = Meta.OnlineId, IsImported = Meta.IsImported }));
        EditButton.OnClickEvent += () => Leave(() => Game.LoadMapEditor(new() { MapId = Meta.FileId }));
        EditNameButton.OnClickEvent += Rename;
        CopyButton.OnClickEvent += () => Copy().Forget();
        RemoveButton.OnClickEvent += Remove;
    }

    public override void OnShow() => ShowAsync().Forget();

    public override void OnHide()
    {
    }

    async Task ShowAsync()
    {
        Draw();
        await MapManager.PrepareMapsForShowingInList(Map);
        await Map.LoadScreenshotsFromFiles();
        if (this.Exists())
            Draw();
    }

    void Draw()
    {
        NameText.Text = RichText.Escape(Meta.Name ?? "");
        DescriptionText.Text = RichText.Escape(Meta.Description ?? "");
        PreviewImage.Texture = Map.Icon.Texture;
        EditButton.SetInteractiable(Meta.CanEdit);
        EditNameButton.EnableRootGO(Meta.CanEdit);
        ScreenshotsContainer.DestroyAllChildren();
        foreach (Texture picture in Map.Screenshots.Select(static place => place.Texture).OfType<Texture>())
        {
            Image shown = Make.FillingPicture();
            shown.Texture = picture;
            ScreenshotsContainer.Add(((Element)shown).Object.Sized(200, 112));
        }
    }

    /// <summary>The hub below stays closed, too.</summary>
    void Leave(Func<Task> go)
    {
        Hide();
        go().Forget();
    }

    void Rename() => ScreenManager.inst.Create(new EnterTextScreenData
    {
        TitleText = MFormat.Localize("Screen.RenameMap.Title"),
        DefaultValue = Meta.Name ?? "",
        Validator = new TextValidator_Relaxed(),
        ValidationArgs = new() { MinLength = GameCommon.MinMapNameLength, MaxLength = GameCommon.MaxMapNameLength, NameOfTheThing = MFormat.Localize("MapName") },
        ResultCallback = result =>
        {
            if (result is { Success: true, Value: { } name })
                SaveName(Map, name).Forget();
        },
    });

    async Task SaveName(MapController map, string name)
    {
        map.Model.Meta.Name = name;
        await map.Meta.SaveToFile();
        MapManager.inst.TellChanged();
        if (this.Exists())
            Draw();
    }

    async Task Copy()
    {
        MapController copy = await MapManager.inst.CreateMapCopy(Map);
        await SaveName(copy, $"{Meta.Name} {MFormat.Localize("Map.Copy.Prefix")}");
        Hide();
    }

    void Remove() => MessageScreen.YesNo(MFormat.Localize("MapScreen.Remove.Title"), MFormat.Localize("MapScreen.Remove.Message", RichText.Escape(Meta.Name ?? "")), isSure =>
    {
        if (!isSure)
            return;
        MapManager.inst.RemoveMap(Meta.FileId);
        UIMisc.Instance.PlayDeleteSound();
        Hide();
    });

    [Screen(typeof(MapScreenData))]
    static SceneObject Screen()
    {
        var screen = new MapScreen { Layer = 1, ScreenshotsContainer = Make.Row() };
        return Make.Page(screen, screen.NameText = Make.Title(), screen.CloseButton = Make.CloseButton(), Make.Columns(
            Make.Column(screen.PreviewImage = Make.FillingPicture(), screen.DescriptionText = Make.Body(), screen.ScreenshotsContainer).Growing(),
            Make.Column(
                screen.PlayButton = Make.MainButton("MapScreen.Play", "play"), screen.EditButton = Make.Button("MapScreen.Edit", icon: "editor"),
                screen.EditNameButton = Make.Button("MapScreen.Rename"), screen.CopyButton = Make.Button("MapScreen.Copy"), screen.RemoveButton = Make.Button("MapScreen.Remove", Paint.Crimson)).Sized(width: 340)));
    }
}
