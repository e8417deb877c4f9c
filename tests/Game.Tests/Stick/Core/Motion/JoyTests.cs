namespace Mirevale.Tests.Stick.Core.Motion;

public class JoyTests
{
    /// <summary>Also where a window gets few frames.</summary>
    [Theory]
    [InlineData(15)]
    [InlineData(45)]
    [InlineData(60)]
    public void Whoever_cheers_stays_where_he_is(int rate)
    {
        using Play play = Play.Start(new StartOptions { Scene = "Test_Floor", FrameRate = rate, DeveloperMode = true });
        SController player = Figures.AddPlayer(0, 1);
        player.cheerController.Cheer();
        play.Wait(14);
        Assert.Equal(StickRagdollState.Walk, player.RagdollState.Value);
        Assert.Equal(0, player.GetCurrentRootT().Position.X, 0.6f);
    }
}
