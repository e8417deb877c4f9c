using Mirevale.Ui.Layout;

namespace Mirevale.Menus.Leaderboard;

/// <summary>Lays out the screen, with the podium on the left and the list on the right, or below it in portrait windows.</summary>
public partial class LeaderboardScreen
{
    const float PodiumWidth = 448, PortraitPodiumHeight = 430, Gap = 24, RowHeight = 52;

    [Screen(typeof(LeaderboardScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new LeaderboardScreen
        {
            CloseButton = UiKit.CloseButton(), TypeButtons = UiKit.HeaderTabs(), PeriodButtons = UiKit.CapsuleTabs(),
            LangButton = UiKit.Button(color: Palette.Raised, icon: "world").Sized(height: RowHeight), WorldwideIcon = Assets.Get<Sprite>("UI/icons#world")!, WeekEndsInText = UiKit.Countdown(),
            Podium = Podium.Build(), Container = UiKit.List(), LeaderboardItemTemplate = new("Player", LeaderboardItemDrawer.Build), RequesteeItem = LeaderboardItemDrawer.BuildOwnRow(),
            LoadingObject = CreateListNotice(UiKit.Spinner()),
            NoResultsText = UiKit.Notice(), PlayWithFriendsButton = UiKit.Button("Leaderboard.PlayWithFriends", Palette.Sun, "friends"),
        };
        screen.WeekEndsInGroup = new("time left")
        {
            new UiRect(), new PortraitRect(UiRect.At(Anchor.TopRight, new(330, 56), new(-68, 168)).Floating()),   // portrait windows have room for the countdown in the header
            new Row { Spacing = 10, Align = Anchor.Right }, UiKit.Icon("clock", 28).Object, UiKit.Line("Leaderboard.EndsIn").Object, screen.WeekEndsInText.Object,
        };
        screen.NoResultsObject = CreateListNotice(screen.NoResultsText);
        screen.NoOtherPlayersObject = CreateListNotice(UiKit.Notice("Leaderboard.Alone"), screen.PlayWithFriendsButton);
        Label title = UiKit.Title("Leaderboard.Title");
        SceneObject page = UiKit.Page(screen, title, screen.CloseButton,
            UiKit.Row(screen.PeriodButtons, screen.LangButton, new SceneObject("spacer").Growing(), screen.WeekEndsInGroup),
            new SceneObject("content")
            {
                new SceneObject("podium") { UiRect.Along(Anchor.Left, PodiumWidth), new PortraitRect(UiRect.Along(Anchor.Top, PortraitPodiumHeight)), screen.Podium.Object },
                new SceneObject("ranking")
                {
                    UiRect.Fill(new Insets(PodiumWidth + Gap, 0, 0, 0)), new PortraitRect(UiRect.Fill(new Insets(0, 0, 0, PortraitPodiumHeight + Gap))), new Column { Spacing = 12 },
                    new SceneObject("list") { new Column(), screen.Container.Parent!, screen.NoResultsObject, screen.NoOtherPlayersObject, screen.LoadingObject }.Growing(),
                    screen.RequesteeItem.Object,
                },
            }.Growing());
        UiKit.AddToHeader(title, screen.TypeButtons);
        return page;
    }

    static SceneObject CreateListNotice(params UiElement[] elements)
    {
        var notice = new SceneObject("notice") { UiRect.Fill().Floating(), new Column { Align = Anchor.Center, Spacing = 20, Stretches = false } };
        foreach (UiElement element in elements)
            notice.Add(element.Object);
        return notice;
    }
}
