using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.LevelObjects.HandHolds;
using Mirevale.Tests.LevelObjects.Ziplines;

namespace Mirevale.Tests.LevelObjects.HandHolds;

public class HandHoldTests
{
    /// <summary>Whatever happens to him or to what he hangs on, he falls, and takes hold again the next time.</summary>
    [Theory]
    [InlineData("Chain", 0, -4)]
    [InlineData("Trapeze", 4.33, -2.5)]
    [InlineData("GrabRod", 0, 0)]
    [InlineData("PullUpBar", 0, 3.2)]
    [InlineData("SlackRope", 0, 2.9)]
    [InlineData("PostLine", 1.5, 5)]
    [InlineData("MovingPlatform", -1.9, 0)]
    [InlineData("Grid", -1.95, 0)]
    public void Who_hangs_on_it_gets_off_in_every_way(string thing, float x, float y)
    {
        using Play play = Figures.Yard();
        using var log = new EngineLines();
        SController player = FigureSandbox.Figure;
        foreach (Action<SceneObject> end in new Action<SceneObject>[] { _ => player.Ungrab(), static hold => hold.Destroy(), _ => player.Die() })
        {
            SceneObject hold = Assets.Get<Template>("Prefabs/LevelObjects/" + thing)!.Create();
            hold.Position = new(0, 100);
            play.Frames(2);
            FigureSandbox.StartRagdoll(player);
            ZiplineTests.BringHand(player, hold.ToWorld(new(x, y)));
            play.Until(() => player.physicsController.IsGrabbed.Value, within: 1);
            play.Wait(0.3);
            float height = player.GetCurrentRootT().Position.Y;
            end(hold);
            play.Wait(0.7);
            Assert.False(player.physicsController.IsGrabbed.Value);
            Assert.True(player.GetCurrentRootT().Position.Y < height - 1);
            if (hold.Exists())
                hold.Destroy();
            play.Wait(0.3);
        }
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Whoever_catches_a_trapeze_as_he_flies_past_keeps_his_arms()
    {
        using Play play = Figures.Yard();
        SPController ragdoll = FigureSandbox.Figure.physicsController;
        var trapeze = Put<Trapeze>("Trapeze", new(0, 100));
        trapeze.Hold(0);
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        Vector2 hip = ragdoll.GetRootT().Position;
        ragdoll.LimbsRbAction(limb => limb.Object.RotateAround(hip, 120));
        ZiplineTests.BringHand(FigureSandbox.Figure, trapeze.Bar.Object.Position - new Vector2(1.1f, 0.8f), speed: new(10, -7));
        play.Until(() => ragdoll.isGrabbing, within: 0.3);
        for (int frame = 0; frame < 30; frame++)
        {
            Assert.InRange(ragdoll.GetGap(), 0, 0.07f);
            play.Frames(1);
        }
    }
}
