using Mirevale.Services;
using Mirevale.Ui.Media;

namespace Mirevale.Menus.Store;

/// <summary>The steps stand above the other two ways. On the player's own server there is nobody else, and they have all the room.</summary>
public partial class StoreSectionDrawer_EarnCoins
{
    const float Width = 834, Gap = 16;

    [Template("Prefabs/Store/Sections/EarnCoins")]
    static SceneObject Build()
    {
        var drawer = new StoreSectionDrawer_EarnCoins
        {
            Root = UiRect.Fill(), StepsContainer = new("steps") { new Row { Spacing = 36, Even = true } },
            ClaimButton = Make.Button("Store.Get", Paint.Sun, "video"), Completed = Make.Countdown(), RefreshButton = Make.IconButton("restart", 48),
            ShareButton = Make.Button(icon: "copy").Sized(108), SignInButton = Make.Button("EarnCoins.Invite.SignIn"), AddVideoButton = Make.Button("AddVideoLinkTitle", icon: "link"), VideoInfoButton = Make.Button().Sized(80),
            InviteText = Make.Body(), LinkText = Make.Line(),
        };
        drawer.VideoInfoButton.Text!.Text = "?";
        drawer.ClaimButton.Object.Add(new AdOffer());
        drawer.ClaimButton.Object.Add(UiRect.At(Spot.Bottom, new(156, 72), new(0, -52)).Floating());
        drawer.CompletedGroup = Make.Middle(Make.Line("DailyStickCoinsCompleted"), drawer.Completed).Sized(height: 72);
        drawer.InviteMainGroup = Make.Row(((Element)drawer.LinkText).Object.Growing(), drawer.ShareButton);
        drawer.InviteGuestGroup = Make.Row(drawer.SignInButton.Growing());
        drawer.Others = new SceneObject("others")
        {
            new LayoutSize(height: 204), new Row { Spacing = Gap, Even = true, Stretches = true },
            Panel(Make.Row(Make.Icon("friends", 44), Make.Column(Make.Heading("EarnCoins.Invite.Title"), drawer.InviteText).Growing()), drawer.InviteMainGroup, drawer.InviteGuestGroup),
            Panel(Make.Row(Make.Icon("video", 44), Make.Column(Make.Heading("AddVideoTitle"), Make.Body("EarnCoins.Video")).Growing()), Make.Row(drawer.AddVideoButton.Growing(), drawer.VideoInfoButton)),
        };
        return new("coins")
        {
            drawer.Root, drawer, new LayoutSize(Width), new Column { Spacing = Gap },
            Panel(Make.Row(Make.Heading("EarnCoins.Title").Growing(), drawer.RefreshButton), drawer.StepsContainer, new SceneObject("foot") { new LayoutSize(height: 72), drawer.ClaimButton.Object, drawer.CompletedGroup }).Growing(),
            drawer.Others,
        };
    }

    static SceneObject Panel(params Element[] parts)
    {
        var panel = new SceneObject("panel") { Make.Plate("card"), new Column { Padding = 24, Spacing = Gap, Align = Spot.Center } };
        foreach (Element part in parts)
            panel.Add(part.Object);
        return panel;
    }
}
