using Mirevale.Menus.Main;

namespace Mirevale.Online.Reporting;

/// <summary>For who watches over a server: what players have reported, and for administrators a code in place of their key.</summary>
public class ModeratorScreen : UIContainer<ModeratorScreenData>
{
    public MButton CloseButton, RequestAuthCodeButton;
    public LongList<ReportDto> Reports;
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
        if ((await Network.ApiClient!.ListReports()).Value is not { } answer || !this.Exists())
            return;
        Reports.Draw(answer.Reports ?? []);
        NoReportsText.Active = answer.Reports is not { Count: > 0 };
    }

    static async Task RequestCode()
    {
        GetAuthCodeResponse? answer = (await Network.ApiClient!.GetAuthCode()).Value;
        if (string.IsNullOrEmpty(answer?.Code))
        {
            MessageScreen.Error($"{MFormat.Localize("ErrorGettingAuthCode")} {RichText.Escape(answer?.Message ?? "")}");
            return;
        }
        App.Clipboard = answer.Code;
        MessageScreen.OK(MFormat.Localize("AuthCode"), RichText.Escape(answer.Code));
    }

    [MenuEntry]
    static MenuEntry Entry() => new(MenuPlace.Capsule, InputAction.Moderation, "shield", static () => ScreenManager.inst.Create(new ModeratorScreenData())) { IsSeen = static () => Network.ApiClient!.IsAtLeastModerator };

    [Screen(typeof(ModeratorScreenData))]
    static SceneObject Screen()
    {
        var screen = new ModeratorScreen { HideOnBackgroundClick = true, Reports = Make.LongList(ReportRow.Build), NoReportsText = Make.Nothing("Moderation.NoReports") };
        return Make.Window(screen, Make.Title("Menu.Moderation"), screen.CloseButton = Make.CloseButton(),
            new SceneObject("list") { new LayoutSize(0, 0) { Flexible = 1 }, new Column(), ((Element)screen.Reports).Object, screen.NoReportsText },
            screen.RequestAuthCodeButton = Make.Button("Moderation.Code", icon: "copy"));
    }
}
