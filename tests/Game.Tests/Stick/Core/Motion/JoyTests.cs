namespace Mirevale.Tests.Stick.Core.Motion;

public class JoyTests
{
    [Fact]
    public void Whoever_cheers_stays_where_he_is()
    {
        using Play play = Play.Start("Test_Floor");
        SController player = Figures.AddPlayer(0, 1);
        player.joy.Cheer();
        play.Wait(2);
        float place = player.GetCurrentRootT().Position.X;
        play.Wait(12);
        Assert.Equal(StickRagdollState.Walk, player.RagdollState.Value);
        Assert.Equal(place, player.GetCurrentRootT().Position.X, 2f);
    }
}
