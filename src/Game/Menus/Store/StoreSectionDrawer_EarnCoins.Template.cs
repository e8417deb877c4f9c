namespace Mirevale.Menus.Store;

/// <summary>Lays out the daily steps, with the other sources of coins below them. On the player's own server, there are only the steps.</summary>
public partial class StoreSectionDrawer_EarnCoins
{
    const float Width = 834, Gap = 16, FooterHeight = 54, ButtonWidth = 132;

    [Template("Prefabs/Store/Sections/EarnCoins")]
    static SceneObject Build()
    {
        var drawer = new StoreSectionDrawer_EarnCoins
        {
            Root = UiRect.Fill(), SectionSize = new(Width), StepsContainer = new("steps") { new LayoutSize(0, 130) { Flexible = 1 }, new Row { Spacing = 34, EqualWidths = true, Stretches = true } },
            ClaimButton = UiKit.Button("Store.Get", Palette.Sun, "video"), NextDayCountdown = UiKit.Countdown(), RefreshButton = UiKit.IconButton("restart", 48), RefreshTimer = UiKit.Countdown(),
            ShareButton = UiKit.Button(icon: "copy").Sized(108), SignInButton = UiKit.Button("EarnCoins.Invite.SignIn"),
            AddVideoButton = UiKit.Button("AddVideoLinkTitle", icon: "link"), VideoInfoButton = UiKit.Button().Sized(80), InviteText = UiKit.Body(), LinkText = UiKit.Line(),
        };
        drawer.StepTemplates = [.. new[] { "Coins-0", "Coins-1", "Coins-2" }.Select(static name => new Template(name, () => DailyCoinsStepButton.Build(name)))];
        drawer.VideoInfoButton.Text!.Text = "?";
        drawer.ClaimButton.Root.Object.Get<Row>()!.Spacing = 4;
        drawer.ClaimButton.Root.Object.Get<Row>()!.Padding = default;
        drawer.ClaimButton.Object.Add(UiRect.At(Anchor.Bottom, new(ButtonWidth, 72), new(0, -52)).Floating());
        drawer.CompletedGroup = UiKit.CenteredRow(UiKit.Line("DailyStickCoinsCompleted"), drawer.NextDayCountdown).Sized(height: FooterHeight);
        drawer.InviteMainGroup = UiKit.Row(((UiElement)drawer.LinkText).Object.Growing(), drawer.ShareButton);
        drawer.InviteGuestGroup = UiKit.Row(drawer.SignInButton.Growing());
        drawer.Steps = CreatePanel(
            UiKit.Row(UiKit.Column(UiKit.Heading("EarnCoins.Title"), UiKit.Body("EarnCoins.Purpose")).Growing(), drawer.RefreshTimer, drawer.RefreshButton),
            drawer.StepsContainer,
            new SceneObject("footer") { new LayoutSize(height: FooterHeight), drawer.CompletedGroup }).Growing();
        drawer.OtherSources = new SceneObject("other sources")
        {
            new Grid { Cell = new(400, 174), Spacing = new(Gap), StretchesCells = true },
            CreatePanel(UiKit.Row(UiKit.Icon("friends", 44), UiKit.Column(UiKit.Heading("EarnCoins.Invite.Title"), drawer.InviteText).Growing()), drawer.InviteMainGroup, drawer.InviteGuestGroup),
            CreatePanel(UiKit.Row(UiKit.Icon("video", 44), UiKit.Column(UiKit.Heading("AddVideoTitle"), UiKit.Body("EarnCoins.Video")).Growing()), UiKit.Row(drawer.AddVideoButton.Growing(), drawer.VideoInfoButton)),
        };
        return new("coins") { drawer.Root, drawer, drawer.SectionSize, new Column { Spacing = Gap }, drawer.Steps, drawer.OtherSources };
    }

    static SceneObject CreatePanel(params UiElement[] elements)
    {
        var panel = new SceneObject("panel") { UiKit.PanelImage("card"), new Column { Padding = new(24, 16), Spacing = 8, Align = Anchor.Center } };
        foreach (UiElement element in elements)
            panel.Add(element.Object);
        return panel;
    }
}
