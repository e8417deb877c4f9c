using Mirevale.Editor;
using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Online.SignIn;
using Mirevale.Workshop.Publishing;

namespace Mirevale.Workshop.MapPage;

/// <summary>The page of a map on this computer, where the player can play, edit, copy, publish or delete it.</summary>
public partial class MapScreen : UIContainer<MapScreenData>
{
    public MButton CloseButton, PlayButton, EditButton, PublishMapButton, HelpButton, EditNameButton, DescribeButton, TagsButton, CopyButton, FileButton, RemoveButton;
    public Label NameText, DescriptionText, UnsavedText;
    public Image PreviewImage;
    public MapTagListDrawer TagsDrawer;
    public SceneObject ScreenshotsContainer;

    MapController Map => Data.Map;
    MetaModel Meta => Map.Model.Meta;

    public override void Init()
    {
        (Meta.CanEdit ? EditButton : PlayButton).AsMainButton().Object.SiblingIndex = 0;   // players usually want to continue building their own maps
        CloseButton.OnClickEvent += Hide;
        PlayButton.OnClickEvent += () => CloseAndOpen(() => Game.LoadAndPlayCustomMap(new() { FileId = Meta.FileId, OnlineId = Meta.OnlineId, IsImported = Meta.IsImported }));
        EditButton.OnClickEvent += () => CloseAndOpen(() => Game.LoadMapEditor(new() { MapId = Meta.FileId }));
        PublishMapButton.OnClickEvent += Publish;
        HelpButton.OnClickEvent += static () => MessageScreen.OK(MFormat.Localize("MapsHowToTitle"), MFormat.Localize("MapsHowToMessage"));
        EditNameButton.OnClickEvent += () => MapTextDialogs.AskForName(Map, () => SaveMeta().Forget());
        DescribeButton.OnClickEvent += () => MapTextDialogs.AskForDescription(Map, () => SaveMeta().Forget());
        TagsButton.OnClickEvent += () => MapTagDialog.Open(Meta.Tags, () => SaveMeta().Forget());
        CopyButton.OnClickEvent += () => Copy().Forget();
        FileButton.OnClickEvent += () => MapFileExporter.Save(Map).Forget();
        RemoveButton.OnClickEvent += () => Remove().Forget();
    }

    public override void OnShow()
    {
        this.Observe(Map.IsDirty, (_, isDirty) => UnsavedText.Object.Active = isDirty);
        LoadAndDraw().Forget();
    }

    public override void OnHide()
    {
    }

    async Task LoadAndDraw()
    {
        Draw();
        await MapManager.PrepareMapsForShowingInList(Map);
        await Map.LoadScreenshotsFromFiles();
        await Map.Content.LoadFromFile();
        await UnsavedChanges.Recover(Map);
        if (!this.Exists())
            return;
        Draw();
        bool hasStart = MapEditor.HasStart(Map.Content.Value);   // check the recovered changes, because they may have removed the start
        PlayButton.SetInteractiable(hasStart);
        PublishMapButton.SetInteractiable(hasStart);
    }

    void Draw()
    {
        NameText.Text = RichText.Escape(Meta.Name ?? "");
        PreviewImage.Texture = Map.Icon.Texture;
        EditButton.SetInteractiable(Meta.CanEdit);
        PublishMapButton.EnableRootGO(Meta is { CanEdit: true, IsPublished: false });
        CopyButton.EnableRootGO(Meta.CanEdit);   // otherwise, players could copy a locked map to edit it
        FileButton.EnableRootGO(!Meta.IsImported || Meta.OnlineId == 0);   // workshop maps are shared by link instead
        DrawAbout();
        ScreenshotsContainer.DestroyAllChildren();
        if (YouTubeHelper.TryExtractVideoId(Meta.YouTubeUrl, out string? videoId))
            ScreenshotsContainer.Add(MapPictures.CreateVideoTile(videoId));
        foreach (Texture picture in Map.Screenshots.Select(static screenshot => screenshot.Texture).OfType<Texture>())
        {
            Image image = CreateImage();
            image.Texture = picture;
            ScreenshotsContainer.Add(((UiElement)image).Object);
        }
    }

    static Image CreateImage()
    {
        Image picture = UiKit.CoverImage();
        ViewImageScreen.OpenOnClick(picture);
        return picture;
    }

    /// <summary>Closes the page and opens the map or the editor.</summary>
    void CloseAndOpen(Func<Task> open)
    {
        Hide();
        open().Forget();
    }

    void Publish()
    {
        if (Network.MakeSureIsLogged(new(MFormat.FeatureName("PublishMaps"))))
            EnterUsernameScreen.RequireUsername(() => ScreenManager.inst.Create(new PublishMapScreenData(Map)
            {
                OnHide = isPublished =>
                {
                    if (!isPublished && this.Exists())
                        Draw();
                },
            }));
    }

    /// <summary>Creates a copy of the map. Closes the page first, because a double-click would otherwise create two copies.</summary>
    async Task Copy()
    {
        Hide();
        await MapManager.inst.CreateNamedCopy(Map);
    }

    async Task Remove()
    {
        List<Sprite> picture = Map.Icon.Texture is { } icon ? [new(icon)] : [];
        string message = MFormat.Localize("MapScreen.Remove.Message", RichText.Escape(Meta.Name ?? ""));
        if (!await MessageScreen.ConfirmDestructiveAction(MFormat.Localize("MapScreen.Remove.Title"), message, MFormat.Localize("MapScreen.Remove"), picture))
            return;
        MapManager.inst.RemoveMap(Meta.FileId);
        UIMisc.Instance.PlayDeleteSound();
        Hide();
    }

    [Screen(typeof(MapScreenData))]
    static SceneObject BuildScreen()
    {
        const float buttonsWidth = 372, buttonsHeight = 560;
        var screen = new MapScreen { HidesAdBanner = true, TagsDrawer = MapTagListDrawer.Build(), ScreenshotsContainer = new("screenshots") { new Grid { Cell = new(196, 110), Spacing = new(12) } } };
        SceneObject aboutColumn = UiKit.Column(
            screen.PreviewImage = CreateImage(),
            UiKit.Row((screen.DescriptionText = UiKit.Body()).Growing(), screen.DescribeButton = UiKit.IconButton("editor", 44)),
            UiKit.Row(screen.TagsDrawer.Growing(), screen.TagsButton = UiKit.Button("MapScreen.Tags")),
            screen.ScreenshotsContainer);
        SceneObject buttons = UiKit.Column(
            screen.PlayButton = UiKit.Button("MapScreen.Play", icon: "play"), screen.EditButton = UiKit.Button("MapScreen.Edit", icon: "editor"),
            screen.UnsavedText = UiKit.Caption("MapScreen.Unsaved").Wrapped().Centered(),
            screen.PublishMapButton = UiKit.Button("MapScreen.Publish", icon: "publish"), screen.CopyButton = UiKit.Button("MapScreen.Copy", icon: "copy"),
            screen.FileButton = UiKit.Button("MapScreen.SaveAsFile", icon: "download"), screen.RemoveButton = UiKit.Button("MapScreen.Remove", Palette.Crimson, "delete"));
        buttons.Get<Column>()!.Spacing = 18;   // leaves room for the key hint on the edge of the first button
        aboutColumn.PlacedAt(UiRect.Fill(new Insets(0, 0, buttonsWidth + 24, 0)), UiRect.Fill(new Insets(0, buttonsHeight + 24, 0, 0)));
        buttons.PlacedAt(UiRect.Along(Anchor.Right, buttonsWidth), UiRect.Along(Anchor.Bottom, buttonsHeight));
        SceneObject corner = UiKit.Row(screen.EditNameButton = UiKit.IconButton("editor"), screen.HelpButton = UiKit.IconButton("info"), screen.CloseButton = UiKit.CloseButton());
        return UiKit.Page(screen, screen.NameText = UiKit.Title(), corner, new SceneObject("content") { aboutColumn, buttons }.Growing());
    }
}
