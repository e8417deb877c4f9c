using Mirevale.Ui.Layout;

namespace Mirevale.Menus.Leaderboard;

/// <summary>The podium stands on the left, in an upright window above the list.</summary>
public partial class LeaderboardScreen
{
    const float PodiumWidth = 448, UprightPodiumHeight = 430, Gap = 24, RowHeight = 52;

    [Screen(typeof(LeaderboardScreenData))]
    static SceneObject Screen()
    {
        var screen = new LeaderboardScreen
        {
            CloseButton = Make.CloseButton(), TypeButtons = Make.HeaderTabs(), PeriodButtons = Make.CapsuleTabs(),
            LangButton = Make.Button(color: Paint.Raised, icon: "world").Sized(height: RowHeight), WorldwideIcon = Assets.Get<Sprite>("UI/icons#world")!, WeekEndsInText = Make.Countdown(),
            Podium = Podium.Build(), Container = Make.List(), LeaderboardItemTemplate = new("Player", LeaderboardItemDrawer.Build), RequesteeItem = LeaderboardItemDrawer.BuildRequestee(),
            LoadingObject = InPlaceOfList(Make.Spinner()),
            NoResultsText = Make.Notice(), PlayWithFriendsButton = Make.Button("Leaderboard.PlayWithFriends", Paint.Sun, "friends"),
        };
        screen.WeekEndsInGroup = new("ends")
        {
            new UiRect(), new UprightPlace(UiRect.At(Anchor.TopRight, new(330, 56), new(-68, 168)).Floating()),   // there the header has room
            new Row { Spacing = 10, Align = Anchor.Right }, Make.Icon("clock", 28).Object, Make.Line("Leaderboard.EndsIn").Object, screen.WeekEndsInText.Object,
        };
        screen.NoResultsObject = InPlaceOfList(screen.NoResultsText);
        screen.AloneObject = InPlaceOfList(Make.Notice("Leaderboard.Alone"), screen.PlayWithFriendsButton);
        Label title = Make.Title("Leaderboard.Title");
        SceneObject page = Make.Page(screen, title, screen.CloseButton,
            Make.Row(screen.PeriodButtons, screen.LangButton, new SceneObject("room").Growing(), screen.WeekEndsInGroup),
            new SceneObject("parts")
            {
                new SceneObject("best") { UiRect.Along(Anchor.Left, PodiumWidth), new UprightPlace(UiRect.Along(Anchor.Top, UprightPodiumHeight)), screen.Podium.Object },
                new SceneObject("others")
                {
                    UiRect.Fill(new Insets(PodiumWidth + Gap, 0, 0, 0)), new UprightPlace(UiRect.Fill(new Insets(0, 0, 0, UprightPodiumHeight + Gap))), new Column { Spacing = 12 },
                    new SceneObject("list") { new Column(), screen.Container.Parent!, screen.NoResultsObject, screen.AloneObject, screen.LoadingObject }.Growing(),
                    screen.RequesteeItem.Object,
                },
            }.Growing());
        Make.AddToHeader(title, screen.TypeButtons);
        return page;
    }

    static SceneObject InPlaceOfList(params Element[] pieces)
    {
        var notice = new SceneObject("notice") { UiRect.Fill().Floating(), new Column { Align = Anchor.Center, Spacing = 20, Stretches = false } };
        foreach (Element piece in pieces)
            notice.Add(piece.Object);
        return notice;
    }
}
