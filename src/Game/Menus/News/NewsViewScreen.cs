using Mirevale.Economy.News;
using Mirevale.Menus.Main;
using Mirevale.Online.Connection;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.News;

/// <summary>Shows a single news page.</summary>
public class NewsViewScreen : UIContainer<NewsViewScreenData>
{
    public Image BackgroundImage;
    public NewsView View;
    public CloseButton CloseButton;
    public MButton MoreButton;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        MoreButton.OnClickEvent += OpenList;
    }

    public override void OnShow()
    {
        BackgroundImage.Color = Data.Description.BackgroundColor;
        View.Draw(Data.Description);
        MoreButton.EnableRootGO(NewsManager.Inst.News.Count > 1 && !ScreenManager.inst.TryGetScreen(typeof(NewsScreen), out _));   // not needed if the news list is open behind this page
        NewsManager.Inst.MarkNewsRead(Data.Description.Id);
        if (!InternetChecker.Inst.IsConnected.Value)   // explains why images are missing
            UINotificationManager.inst.Create(MFormat.Localize("ResponseError.Unknown"), Color.White, "NoInternet");
    }

    public override void OnHide()
    {
    }

    void OpenList()
    {
        Hide();
        ScreenManager.inst.Create(new NewsScreenData { Entries = NewsManager.Inst.News });
    }

    [MenuEntry]
    static MenuEntry Entry() => new(MenuArea.Capsule, InputAction.News, "news", static () => NewsManager.Inst.OpenScreen().Forget())
    {
        MinWins = 5,
        GetBadgeText = static () => NewsManager.Inst.GetNotificationNewsCount() > 0 ? "" : null,
    };

    [Screen(typeof(NewsViewScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new NewsViewScreen { BackgroundImage = new(), View = NewsView.Build(), MoreButton = UiKit.Button("News.More"), CloseButton = UiKit.CloseButton() };
        return UiKit.Overlay(screen,
            new SceneObject("background") { screen.BackgroundImage },
            screen.View,
            UiKit.Corner(Anchor.TopRight, screen.MoreButton, screen.CloseButton));
    }
}
