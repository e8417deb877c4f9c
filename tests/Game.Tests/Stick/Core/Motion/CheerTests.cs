namespace Mirevale.Tests.Stick.Core.Motion;

public class CheerTests
{
    /// <summary>The frame rate must not make a difference.</summary>
    [Theory]
    [InlineData(15)]
    [InlineData(45)]
    [InlineData(60)]
    public void Cheering_figures_stay_in_place(int frameRate)
    {
        using Play play = Play.Start(new StartOptions { Scene = "Test_Floor", FrameRate = frameRate, DeveloperMode = true });
        SController player = Figures.AddPlayer(0, 1);
        player.cheerController.Cheer();
        play.Wait(14);
        Assert.Equal(StickRagdollState.Walk, player.RagdollState.Value);
        Assert.Equal(0, player.GetCurrentRootT().Position.X, 0.6f);
    }
}
