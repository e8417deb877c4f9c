using Mirevale.Maps.Storage;
using Mirevale.Ui.Media;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Editor.Settings;

/// <summary>Lets the player edit the map's icon, screenshots, video and rules.</summary>
public partial class MapEditorSettingsMenu : UIContainer<MapEditorSettingsMenuData>
{
    const int IconResolution = 512;

    static readonly Vector2 MapIconSize = new(IconResolution), MapScreenshotSize = new(640, 360);

    readonly EngineLogger _log = new("MapEditorSettingsMenu");

    public MButton CloseButton, SettingsButton, IconFileButton, IconScreenshotButton;
    public Image IconImage;
    public MapEditorScreenshotDrawer[] ScreenshotDrawers = [];

    MapController Map => Data.Editor.MapController;

    public override void Init()
    {
        HideOnBackgroundClick = true;
        CloseButton.OnClickEvent += Hide;
        SettingsButton.OnClickEvent += EditConfig;
        IconFileButton.OnClickEvent += () => PickIcon().Forget();
        InitVideo();
        IconScreenshotButton.OnClickEvent += () => TakePicture(MapIconSize, Map.SetIcon);
        foreach ((int i, MapEditorScreenshotDrawer drawer) in ScreenshotDrawers.Index())
        {
            drawer.Button.OnClickEvent += () => TakePicture(MapScreenshotSize, picture => Map.SetScreenshot(i, picture));
            drawer.RemoveButton.OnClickEvent += () =>
            {
                UIMisc.Instance.PlayDeleteSound();
                Map.ClearScreenshot(i);
                Draw();
            };
        }
    }

    public override void OnShow()
    {
        Draw();
        DrawVideo().Forget();
    }

    public override void OnHide()
    {
        if (Map.UnsavedExtras.Any())
            Data.Editor.Autosave.MarkChanged();
    }

    void Draw()
    {
        IconImage.Texture = Map.Icon.Texture;
        for (int i = 0; i < ScreenshotDrawers.Length; i++)
            ScreenshotDrawers[i].Draw(Map.Screenshots[i].Texture);
    }

    /// <summary>Opens the map's rules. Only marks them as unsaved if the player changes something.</summary>
    void EditConfig()
    {
        byte[] before = Map.Config.SerializeToBytes();
        ScreenManager.inst.Create(new EditObjectScreenData(MFormat.Localize("MapConfig.Title"), Map.Config.Value, () =>
        {
            if (!Map.Config.SerializeToBytes().SequenceEqual(before))
                Map.Config.SetDirty(true);
        }));
    }

    /// <summary>Closes the menu so the player can take a screenshot, then opens it again.</summary>
    void TakePicture(Vector2 size, Action<Texture> onTaken)
    {
        MapEditor editor = Data.Editor;
        Hide();
        TakePicture(editor, size, onTaken, () => ScreenManager.inst.Create(new MapEditorSettingsMenuData(editor)));
    }

    /// <summary>Lets the player take a screenshot for the map's icon without opening this menu.</summary>
    public static void TakeIcon(MapEditor editor, Action onClosed) => TakePicture(editor, MapIconSize, editor.MapController.SetIcon, onClosed);

    static void TakePicture(MapEditor editor, Vector2 size, Action<Texture> onTaken, Action onClosed)
    {
        editor.EnableScreenshotMode(true);
        editor.UI.ScreenshotUI.Enable(new(size, picture =>
        {
            if (picture != null)
                onTaken(picture);
            picture?.Dispose();
            onClosed();
        }));
    }

    async Task PickIcon()
    {
        if (await ScreenUtils.ChooseFile("png", "jpg", "jpeg", "webp") is not { } file)
            return;
        try
        {
            byte[] bytes = await Worker.Run(() => File.ReadAllBytes(file));
            using Texture picture = Texture.Decode(bytes) ?? throw new InvalidDataException($"'{file}' isn't an image.");
            if (Math.Max(picture.Width, picture.Height) < IconResolution)
            {
                MessageScreen.Error(MFormat.Localize("ImageTooSmall", $"{IconResolution}x{IconResolution}", $"{picture.Width}x{picture.Height}"));
                return;
            }
            using Texture icon = TextureUtils.CropAndResize(picture, IconResolution);
            Map.SetIcon(icon);
            Draw();
        }
        catch (Exception e)
        {
            _log.Error($"ErrorLoadingImage {e}");
            MessageScreen.Error(MFormat.Localize("ErrorLoadingImage"));
        }
    }

    [Screen(typeof(MapEditorSettingsMenuData))]
    static SceneObject BuildScreen()
    {
        var menu = new MapEditorSettingsMenu { ScreenshotDrawers = [.. Enumerable.Range(0, GameCommon.MaxScreenshotsPerMap).Select(static _ => MapEditorScreenshotDrawer.Build())] };
        menu.IconImage = UiKit.CoverImage();
        return UiKit.Window(menu, 760, UiKit.Title("MapSettings.Title"), menu.CloseButton = UiKit.CloseButton(),
            UiKit.Row(((UiElement)menu.IconImage).Object.Sized(150, 150), UiKit.Column(
                menu.IconScreenshotButton = UiKit.Button("MapSettings.TakeIcon"), menu.IconFileButton = UiKit.Button("MapSettings.PickIcon")).Growing()),
            UiKit.SectionHeading("MapSettings.Screenshots"),
            UiKit.ButtonRow([.. menu.ScreenshotDrawers.Select(static drawer => (UiElement)drawer)]),
            menu.CreateVideoRow(),
            menu.SettingsButton = UiKit.Button("MapConfig.Title", icon: "settings"));
    }
}
