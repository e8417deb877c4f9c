using Mirevale.Gameplay.PlayModes;
using Mirevale.Menus.Main;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.PlayModes;

/// <summary>Shows on the main menu what the play button opens, and lets the player choose.</summary>
public class PlayModeButton : Component
{
    public MButton Button;
    public Label TitleText;
    public Label SubtitleText;

    /// <summary>In an upright window, where there is no room for the picture.</summary>
    public Label DescriptionText;
    public Image Icon;
    public Image ContentImage;
    public UINotificationDrawer Badge;

    static MReactiveProperty<string> Selected => Game.DataController.SelectedPlayModeId;

    public void Init()
    {
        Button.OnClickEvent += OpenPlayModes;
        this.Observe(Selected, (_, id) => Draw(id));
    }

    public void DrawRefresh() => Draw(Selected.Value);

    /// <summary>A play mode that the game doesn't have gives way to the first that is open.</summary>
    public void Draw(string id)
    {
        List<PlayModeInfo> modes = Game.contentManager.PlayModeInfos;
        if (modes.Find(mode => mode.Id == id) is not { } mode)
        {
            Selected.Value = modes.First(static mode => mode.CheckRequirement().Success).Id;
            return;
        }
        TitleText.Text = MFormat.Localize(mode.LocalizationKey);
        SubtitleText.Text = PlayModeManager.Inst.GetPlayModeStats(mode);
        SubtitleText.Object.Active = SubtitleText.Text != "";   // the picture takes its room
        DescriptionText.Text = mode.Description;
        Icon.Sprite = mode.IconImage;
        ContentImage.Sprite = mode.ContentImage;
        Badge.Draw(PlayModeManager.Inst.HasNewPlayMode(), "");
    }

    /// <summary>The window may be turned.</summary>
    protected override void OnFrame()
    {
        ContentImage.Object.Active = !App.IsPortrait;
        DescriptionText.Object.Active = App.IsPortrait && !SubtitleText.Object.Active;
    }

    public static void OpenPlayModes() => ScreenManager.inst.Create(new PlayModeScreenData { OnHide = static () => MainMenuCanvas.inst?.DrawPlayModesButton() });

    internal static PlayModeButton Build()
    {
        var mode = new PlayModeButton { TitleText = UiKit.Heading(), SubtitleText = UiKit.Line(), DescriptionText = UiKit.Line(), Icon = UiKit.Picture(36), ContentImage = UiKit.CoverImage(PlayModeCardController.PictureFocus), Badge = UiKit.Badge() };
        mode.DescriptionText.FontSize = 18;
        mode.Button = UiKit.PictureCard(mode, [mode.Icon, mode.TitleText.Growing(), UiKit.Icon("next", 28)], mode.ContentImage, mode.SubtitleText, mode.DescriptionText);
        mode.Button.With(mode.Badge).ShowingKey(InputAction.Up).WithTooltip(InputAction.Up, static () => MFormat.Localize("PlayModeScreen.Title"));
        return mode;
    }
}
