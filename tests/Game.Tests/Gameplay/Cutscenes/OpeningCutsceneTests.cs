using Mirevale.Gameplay.Cameras;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Gameplay.Cutscenes;

public class OpeningCutsceneTests
{
    /// <summary>From his seat he sees more than on foot.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_rides_has_his_view_back_after_it(bool endsIt)
    {
        using Play play = Play.Start(new StartOptions { Scene = "Campaign_Jungle_Camp", DeveloperMode = true });
        play.Until(() => OverlayUI.inst.IsCutscene);
        if (endsIt)
            play.Hold(Key.Space, 0.1);
        play.Until(() => !OverlayUI.inst.IsCutscene, within: 10);
        play.Wait(2);
        Assert.Equal(9.5f, CameraFollow.inst!.cam.Size, 0.02f);
    }
}
