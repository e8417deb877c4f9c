using Mirevale.Gameplay.Cameras;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Gameplay.Cutscenes;

public class OpeningCutsceneTests
{
    /// <summary>Players see more from a vehicle than on foot.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Riders_get_their_view_back_after_the_cutscene(bool skips)
    {
        using Play play = Play.Start(new StartOptions { Scene = "Campaign_Jungle_Camp", DeveloperMode = true });
        play.Until(() => OverlayUI.inst.IsCutscene);
        if (skips)
            play.Hold(Key.Space, 0.1);
        play.Until(() => !OverlayUI.inst.IsCutscene, within: 10);
        play.Wait(2);
        Assert.Equal(9.5f, CameraFollow.inst!.cam.Size, 0.02f);
    }
}
