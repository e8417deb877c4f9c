namespace Mirevale.Menus.Store;

/// <summary>The steps stand above the other two ways. On the player's own server there is nobody else, and they have all the room.</summary>
public partial class StoreSectionDrawer_EarnCoins
{
    const float Width = 834, Gap = 16, FootHeight = 54, ButtonWidth = 132;

    [Template("Prefabs/Store/Sections/EarnCoins")]
    static SceneObject Build()
    {
        var drawer = new StoreSectionDrawer_EarnCoins
        {
            Root = UiRect.Fill(), Place = new(Width), StepsContainer = new("steps") { new LayoutSize(0, 130) { Flexible = 1 }, new Row { Spacing = 34, EqualWidths = true, Stretches = true } },
            ClaimButton = Make.Button("Store.Get", Paint.Sun, "video"), Completed = Make.Countdown(), RefreshButton = Make.IconButton("restart", 48), RefreshTimer = Make.Countdown(),
            ShareButton = Make.Button(icon: "copy").Sized(108), SignInButton = Make.Button("EarnCoins.Invite.SignIn"),
            AddVideoButton = Make.Button("AddVideoLinkTitle", icon: "link"), VideoInfoButton = Make.Button().Sized(80), InviteText = Make.Body(), LinkText = Make.Line(),
        };
        drawer.StepTemplates = [.. new[] { "Coins-0", "Coins-1", "Coins-2" }.Select(static name => new Template(name, () => DailyCoinsStepButton.Build(name)))];
        drawer.VideoInfoButton.Text!.Text = "?";
        drawer.ClaimButton.Root.Object.Get<Row>()!.Spacing = 4;
        drawer.ClaimButton.Root.Object.Get<Row>()!.Padding = default;
        drawer.ClaimButton.Object.Add(UiRect.At(Anchor.Bottom, new(ButtonWidth, 72), new(0, -52)).Floating());
        drawer.CompletedGroup = Make.Middle(Make.Line("DailyStickCoinsCompleted"), drawer.Completed).Sized(height: FootHeight);
        drawer.InviteMainGroup = Make.Row(((Element)drawer.LinkText).Object.Growing(), drawer.ShareButton);
        drawer.InviteGuestGroup = Make.Row(drawer.SignInButton.Growing());
        drawer.Steps = Panel(
            Make.Row(Make.Column(Make.Heading("EarnCoins.Title"), Make.Body("EarnCoins.Purpose")).Growing(), drawer.RefreshTimer, drawer.RefreshButton),
            drawer.StepsContainer,
            new SceneObject("foot") { new LayoutSize(height: FootHeight), drawer.CompletedGroup }).Growing();
        drawer.Others = new SceneObject("others")
        {
            new Grid { Cell = new(400, 174), Spacing = new(Gap), Fills = true },
            Panel(Make.Row(Make.Icon("friends", 44), Make.Column(Make.Heading("EarnCoins.Invite.Title"), drawer.InviteText).Growing()), drawer.InviteMainGroup, drawer.InviteGuestGroup),
            Panel(Make.Row(Make.Icon("video", 44), Make.Column(Make.Heading("AddVideoTitle"), Make.Body("EarnCoins.Video")).Growing()), Make.Row(drawer.AddVideoButton.Growing(), drawer.VideoInfoButton)),
        };
        return new("coins") { drawer.Root, drawer, drawer.Place, new Column { Spacing = Gap }, drawer.Steps, drawer.Others };
    }

    static SceneObject Panel(params Element[] parts)
    {
        var panel = new SceneObject("panel") { Make.Plate("card"), new Column { Padding = new(24, 16), Spacing = 8, Align = Anchor.Center } };
        foreach (Element part in parts)
            panel.Add(part.Object);
        return panel;
    }
}
