using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Breaking;
using Mirevale.LevelObjects.LooseObjects;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.LevelObjects.LooseObjects;

public class BoulderTests
{
    [Fact]
    public void When_the_boulder_catches_a_slow_runner_both_start_over()
    {
        using Play play = Play.Start("Level10");
        play.Until(() => Game.gameMode is { IsRunning: true });
        var boulder = Scenes.First<Boulder>()!;
        Vector2 startPosition = boulder.Object.Position;
        play.Hold(Key.Space, 0.1);
        play.Until(() => LevelController.instance.CurrentStage.Value == null);
        Assert.True(boulder.Object.Position.X > startPosition.X + 4);

        play.Until(() => LevelController.instance.CurrentStage.Value != null, within: 4);
        play.Wait(0.5);
        Assert.Equal(startPosition, boulder.Object.Position);
        Assert.True(boulder.Body.Kinematic);
    }

    [Fact]
    public void Players_who_let_go_before_the_boulder_breaks_the_gate_return_unhurt()
    {
        using Play play = Play.Start("Level10");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(1);
        play.Hold(Key.Space, 0.6);
        play.Until(() => Clock.Scale < 0.1f);
        play.Hold(Key.Space, 0.1);
        SController figure = SPlayer.instance.controller;
        play.Until(() => figure.physicsController.IsGrabbed.Value);
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        play.Until(() => LevelController.instance.CurrentStage.Value != null, within: 6);
        Assert.True(Scenes.First<Barricade>()!.BoardsCollider.Enabled);
        Assert.True(figure.healthPercent > 0.8f);
    }

    [Fact]
    public void Players_who_follow_the_boulder_into_the_cave_end_up_next_to_it()
    {
        using Play play = Play.Start("Level10");
        play.Until(() => Game.gameMode is { IsRunning: true });
        var boulder = Scenes.First<Boulder>()!;
        SController figure = SPlayer.instance.controller;
        Scenes.First<Barricade>()!.Strength = 0;
        TestLevel.LeaveStage();
        figure.PerformRunJump(new());
        Vector2 offset = new Vector2(24, -1.5f) - figure.GetCurrentRootT().Position;
        figure.physicsController.LimbsRbAction(limb => limb.Object.Position += offset);
        boulder.Object.Position = new(27.8f, -2.2f);
        boulder.Body.Kinematic = false;
        play.Wait(8);
        Assert.False(Scenes.First<Barricade>()!.BoardsCollider.Enabled);
        Assert.True(boulder.Object.Position.X - figure.GetCurrentRootT().Position.X > 1.2f, $"{boulder.Object.Position} {figure.GetCurrentRootT().Position}");
    }
}
