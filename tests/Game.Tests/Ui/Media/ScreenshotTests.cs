using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Tests.Ui.Media;

public class ScreenshotTests
{
    [Fact]
    public void The_key_leaves_a_picture_wherever_the_player_is()
    {
        using Play play = Play.Start("Menu");
        play.Until(() => Game.IsMenu);
        Assert.Equal(1, PicturesAfterKey());
        Game.LoadLevel("Level01").Forget();
        play.Until(() => Game.gameMode is { IsRunning: true } && Game.CurrentSceneName == "Level01");
        Assert.Equal(2, PicturesAfterKey());
        Game.LoadMenu().Forget();
        play.Until(() => Game.IsMenu);
        Assert.Equal(3, PicturesAfterKey());

        int PicturesAfterKey()
        {
            string folder = Path.Combine(Files.Data, "Pictures");
            play.Hold(Key.F12, 0.1);
            play.Wait(0.5);
            Assert.Contains(folder, Scenes.First<UINotification>()!.Text.Text);
            return Directory.GetFiles(folder, "*.png").Length;
        }
    }
}
