using Mirevale.Tests.Ui.Screens;
using Mirevale.Unused.Widgets;

namespace Mirevale.Tests.Unused.Widgets;

public class RateDialogTests
{
    [Theory]
    [InlineData(3, "lit lit lit lit dark", 0)]
    [InlineData(4, "lit lit lit lit lit", 1)]
    public void Only_the_first_rating_counts_and_five_stars_open_the_games_page(int star, string expected, int expectedLinks)
    {
        using Play play = Menu.Open();
        using var log = new EngineLogRecorder();
        var dialog = new RateDialog
        {
            root = new("root"), appearAnimationRoot = new("panel"), starsGroup = new("stars"), thanksGroup = new("thanks") { Active = false },
            stars = [.. Enumerable.Range(0, 5).Select(static _ => new Image())], enabledColor = Color.White, disabledColor = Color.Clear,
        };
        Scenes.Active.Add(new("canvas") { new Canvas(), dialog, dialog.root, dialog.appearAnimationRoot, dialog.starsGroup, dialog.thanksGroup });
        foreach (Image image in dialog.stars)
            dialog.starsGroup.Add(new SceneObject("star") { image });

        dialog.Activate(true);
        dialog.HandleStarClick(star);
        dialog.HandleStarClick(0);
        play.Wait(0.4);
        Assert.Equal(expected, string.Join(' ', dialog.stars.Select(static image => image.Color == Color.White ? "lit" : "dark")));
        Assert.Equal((true, false), (dialog.starsGroup.Active, dialog.thanksGroup.Active));
        play.Wait(0.6);
        Assert.Equal((false, true), (dialog.starsGroup.Active, dialog.thanksGroup.Active));
        Assert.Equal(expectedLinks, log.Infos.Count(static line => line.StartsWith("Link opened", StringComparison.Ordinal)));
        dialog.ThanksOKButtonClick();
        play.Wait(0.5);
        Assert.False(dialog.root.Active);
    }
}
