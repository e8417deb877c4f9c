using Mirevale.Unused.Screens;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Unused.Screens;

public class AdBreakTests
{
    [Fact]
    public void The_countdown_and_the_wait_for_an_ad_end_by_themselves_also_in_a_pause()
    {
        using Play play = Menu.Open();
        Clock.Pause(this);
        var panel = (AdCountdownPanel)ScreenManager.inst.Create(new AdCountdownPanelData { CountdownTime = 2.9f })!;
        string Shown() => panel.IsOpen ? panel.CountdownText.Text[^1..] : "closed";
        string[] seen = [Shown(), After(0.9), After(0.2), After(0.8), After(0.2)];
        Assert.Equal(["2", "2", "1", "1", "closed"], seen);

        UIContainer wait = ScreenManager.inst.Create(new AdManagerScreenData())!;
        play.Wait(4.9);
        Assert.True(wait.IsShown);
        play.Wait(0.7);   // it counts from when it has faded in
        Assert.False(wait.IsOpen);

        string After(double seconds)
        {
            play.Wait(seconds);
            return Shown();
        }
    }
}
