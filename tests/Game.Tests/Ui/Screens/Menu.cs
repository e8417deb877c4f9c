namespace Mirevale.Tests.Ui.Screens;

static class Menu
{
    /// <summary>Starts the game and waits for the menu.</summary>
    public static Play Open()
    {
        Play play = Play.Start();
        play.Until(() => Game.gameMode is { IsRunning: true });
        return play;
    }

    /// <summary>Starts the game without ads and waits for the menu.</summary>
    public static Play OpenWithoutAds()
    {
        Play play = Open();
        Game.RemoteConfigs.Merge("Ads", new() { ["Enabled"] = false });
        return play;
    }
}
