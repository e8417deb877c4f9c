namespace Mirevale.Tests.Ui.Screens;

static class Menu
{
    /// <summary>The game, started and in its menu.</summary>
    public static Play Open()
    {
        Play play = Play.Start();
        play.Until(() => Game.gameMode is { IsRunning: true });
        return play;
    }

    /// <summary>The same, where nothing is offered for an ad.</summary>
    public static Play OpenWithoutAds()
    {
        Play play = Open();
        Game.RemoteConfigs.Merge("Ads", new() { ["Enabled"] = false });
        return play;
    }
}
