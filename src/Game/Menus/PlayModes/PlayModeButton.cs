using Mirevale.Gameplay.PlayModes;
using Mirevale.Menus.Main;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.PlayModes;

/// <summary>Shows the selected play mode on the main menu. Clicking it lets the player choose another one.</summary>
public class PlayModeButton : Component
{
    public MButton Button;
    public Label TitleText;
    public Label SubtitleText;
    public Label DescriptionText;   // only in portrait windows, which have no room for the image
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

    /// <summary>Shows a play mode. If it no longer exists, selects the first unlocked one instead.</summary>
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
        SubtitleText.Object.Active = SubtitleText.Text != "";   // leaves more room for the image
        DescriptionText.Text = mode.Description;
        Icon.Sprite = mode.IconImage;
        ContentImage.Sprite = mode.ContentImage;
        Badge.Draw(PlayModeManager.Inst.HasNewPlayMode(), "");
    }

    /// <summary>Adapts to the window's orientation, which can change at any time.</summary>
    protected override void OnFrame()
    {
        ContentImage.Object.Active = !App.IsPortrait;
        DescriptionText.Object.Active = App.IsPortrait && !SubtitleText.Object.Active;
    }

    public static void OpenPlayModes() => ScreenManager.inst.Create(new PlayModeScreenData { OnHide = static () => MainMenuCanvas.inst?.DrawPlayModesButton() });

    internal static PlayModeButton Build()
    {
        var mode = new PlayModeButton { TitleText = UiKit.Heading(), SubtitleText = UiKit.Line(), DescriptionText = UiKit.Line(), Icon = UiKit.Picture(36), ContentImage = UiKit.CoverImage(PlayModeCardController.MinVisibleImageFraction), Badge = UiKit.Badge() };
        mode.DescriptionText.FontSize = 18;
        mode.Button = UiKit.PictureCard(mode, [mode.Icon, mode.TitleText.Growing(), UiKit.Icon("next", 28)], mode.ContentImage, mode.SubtitleText, mode.DescriptionText);
        mode.Button.With(mode.Badge).ShowingKey(InputAction.Up).WithTooltip(InputAction.Up, static () => MFormat.Localize("PlayModeScreen.Title"));
        return mode;
    }
}
