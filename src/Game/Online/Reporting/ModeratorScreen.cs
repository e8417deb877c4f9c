using Mirevale.Menus.Main;

namespace Mirevale.Online.Reporting;

/// <summary>Shows moderators what players have reported. Administrators can request an authorisation code here.</summary>
public class ModeratorScreen : UIContainer<ModeratorScreenData>
{
    public MButton CloseButton, RequestAuthCodeButton;
    public VirtualList<ReportDto> Reports;
    public SceneObject NoReportsText;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        RequestAuthCodeButton.OnClickEvent += static () => RequestCode().Forget();
    }

    public override void OnShow()
    {
        RequestAuthCodeButton.EnableRootGO(Network.ApiClient!.IsAtLeastAdmin);
        Draw().Forget();
    }

    public override void OnHide()
    {
    }

    async Task Draw()
    {
        NoReportsText.Active = false;
        if ((await Network.ApiClient!.ListReports()).Value is not { } response || !this.Exists())
            return;
        Reports.Draw(response.Reports ?? []);
        NoReportsText.Active = response.Reports is not { Count: > 0 };
    }

    static async Task RequestCode()
    {
        GetAuthCodeResponse? response = (await Network.ApiClient!.GetAuthCode()).Value;
        if (string.IsNullOrEmpty(response?.Code))
        {
            MessageScreen.Error($"{MFormat.Localize("ErrorGettingAuthCode")} {RichText.Escape(response?.Message ?? "")}");
            return;
        }
        App.Clipboard = response.Code;
        MessageScreen.OK(MFormat.Localize("AuthCode"), RichText.Escape(response.Code));
    }

    [MenuEntry]
    static MenuEntry CreateMenuEntry() => new(MenuArea.Capsule, InputAction.Moderation, "shield", static () => ScreenManager.inst.Create(new ModeratorScreenData())) { IsVisible = static () => Network.ApiClient!.IsAtLeastModerator };

    [Screen(typeof(ModeratorScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new ModeratorScreen { HideOnBackgroundClick = true, Reports = UiKit.VirtualList(ReportRow.Build), NoReportsText = UiKit.EmptyListNotice("Moderation.NoReports") };
        return UiKit.Window(screen, UiKit.Title("Menu.Moderation"), screen.CloseButton = UiKit.CloseButton(),
            new SceneObject("list") { new LayoutSize(0, 0) { Flexible = 1 }, new Column(), ((UiElement)screen.Reports).Object, screen.NoReportsText },
            screen.RequestAuthCodeButton = UiKit.Button("Moderation.Code", icon: "copy"));
    }
}
