using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;
using Mirevale.Unused.Screens;

namespace Mirevale.Tests.Unused.Screens;

public class AdScreensTests
{
    [Fact]
    public void Countdown_and_loading_screen_close_automatically_while_paused()
    {
        using Play play = Menu.Open();
        Clock.Pause(this);
        var panel = (AdCountdownPanel)ScreenManager.inst.Create(new AdCountdownPanelData { CountdownTime = 2.9f })!;
        string GetText() => panel.IsOpen ? panel.CountdownText.Text[^1..] : "closed";
        string[] seen = [GetText(), GetTextAfter(0.9), GetTextAfter(0.2), GetTextAfter(0.8), GetTextAfter(0.2)];
        Assert.Equal(["2", "2", "1", "1", "closed"], seen);

        UIContainer loadingScreen = ScreenManager.inst.Create(new AdManagerScreenData())!;
        play.Wait(4.9);
        Assert.True(loadingScreen.IsShown);
        play.Wait(0.7);   // the timer starts after the screen has faded in
        Assert.False(loadingScreen.IsOpen);

        string GetTextAfter(double seconds)
        {
            play.Wait(seconds);
            return GetText();
        }
    }
}
