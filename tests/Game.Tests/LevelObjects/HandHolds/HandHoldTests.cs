using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.LevelObjects.HandHolds;
using Mirevale.Tests.LevelObjects.Ziplines;

namespace Mirevale.Tests.LevelObjects.HandHolds;

public class HandHoldTests
{
    /// <summary>A figure falls when it lets go, when it dies, or when the object disappears. After that, it can grab the next one.</summary>
    [Theory]
    [InlineData("Chain", 0, -4)]
    [InlineData("Trapeze", 4.33, -2.5)]
    [InlineData("GrabRod", 0, 0)]
    [InlineData("PullUpBar", 0, 3.2)]
    [InlineData("SlackRope", 0, 2.9)]
    [InlineData("PostLine", 1.5, 5)]
    [InlineData("MovingPlatform", -1.9, 0)]
    [InlineData("Grid", -1.95, 0)]
    public void Figures_can_always_let_go_and_grab_again(string template, float x, float y)
    {
        using Play play = Figures.OpenSandbox();
        using var log = new EngineLogRecorder();
        SController player = FigureSandbox.Figure;
        foreach (Action<SceneObject> release in new Action<SceneObject>[] { _ => player.Ungrab(), static handHold => handHold.Destroy(), _ => player.Die() })
        {
            SceneObject handHold = Assets.Get<Template>("Prefabs/LevelObjects/" + template)!.Create();
            handHold.Position = new(0, 100);
            play.Frames(2);
            FigureSandbox.StartRagdoll(player);
            ZiplineTests.MoveHandTo(player, handHold.ToWorld(new(x, y)));
            play.Until(() => player.physicsController.IsGrabbed.Value, within: 1);
            play.Wait(0.3);
            float height = player.GetCurrentRootT().Position.Y;
            release(handHold);
            play.Wait(0.7);
            Assert.False(player.physicsController.IsGrabbed.Value);
            Assert.True(player.GetCurrentRootT().Position.Y < height - 1);
            if (handHold.Exists())
                handHold.Destroy();
            play.Wait(0.3);
        }
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Grabbing_a_trapeze_at_high_speed_does_not_stretch_the_arms()
    {
        using Play play = Figures.OpenSandbox();
        SPController ragdoll = FigureSandbox.Figure.physicsController;
        var trapeze = Spawn<Trapeze>("Trapeze", new(0, 100));
        trapeze.Hold(0);
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        Vector2 hip = ragdoll.GetRootT().Position;
        ragdoll.LimbsRbAction(limb => limb.Object.RotateAround(hip, 120));
        ZiplineTests.MoveHandTo(FigureSandbox.Figure, trapeze.Bar.Object.Position - new Vector2(1.1f, 0.8f), velocity: new(10, -7));
        play.Until(() => ragdoll.isGrabbing, within: 0.3);
        for (int frame = 0; frame < 30; frame++)
        {
            Assert.InRange(ragdoll.GetGap(), 0, 0.07f);
            play.Frames(1);
        }
    }
}
