using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Tests.Ui.Media;

public class ScreenshotTests
{
    [Fact]
    public void Screenshots_can_be_taken_in_levels_and_in_the_menu()
    {
        using Play play = Play.Start("Menu");
        play.Until(() => Game.IsMenu);
        Assert.Equal(1, TakeAndCountScreenshots());
        Game.LoadLevel("Level01").Forget();
        play.Until(() => Game.gameMode is { IsRunning: true } && Game.CurrentSceneName == "Level01");
        Assert.Equal(2, TakeAndCountScreenshots());
        Game.LoadMenu().Forget();
        play.Until(() => Game.IsMenu);
        Assert.Equal(3, TakeAndCountScreenshots());

        int TakeAndCountScreenshots()
        {
            string folder = Path.Combine(Files.Data, "Pictures");
            play.Hold(Key.F12, 0.1);
            play.Wait(0.5);
            Assert.Contains(folder, Scenes.First<UINotification>()!.Text.Text);
            return Directory.GetFiles(folder, "*.png").Length;
        }
    }
}
