using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Breaking;
using Mirevale.LevelObjects.LooseObjects;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.LevelObjects.LooseObjects;

public class BoulderTests
{
    [Fact]
    public void It_catches_a_slow_runner_and_lies_in_its_place_again_when_he_goes_back()
    {
        using Play play = Play.Start("Level10");
        play.Until(() => Game.gameMode is { IsRunning: true });
        var boulder = Scenes.First<Boulder>()!;
        Vector2 place = boulder.Object.Position;
        play.Hold(Key.Space, 0.1);
        play.Until(() => LevelController.instance.CurrentStage.Value == null);
        Assert.True(boulder.Object.Position.X > place.X + 4);

        play.Until(() => LevelController.instance.CurrentStage.Value != null, within: 4);
        play.Wait(0.5);
        Assert.Equal(place, boulder.Object.Position);
        Assert.True(boulder.Body.Kinematic);
    }

    [Fact]
    public void Whoever_lets_go_before_it_has_broken_the_gate_is_taken_back_unhurt()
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
    public void Whoever_follows_it_into_its_cave_lies_against_it()
    {
        using Play play = Play.Start("Level10");
        play.Until(() => Game.gameMode is { IsRunning: true });
        var boulder = Scenes.First<Boulder>()!;
        SController figure = SPlayer.instance.controller;
        Scenes.First<Barricade>()!.Strength = 0;
        Playing.SetOff();
        figure.PerformRunJump(new());
        Vector2 way = new Vector2(24, -1.5f) - figure.GetCurrentRootT().Position;
        figure.physicsController.LimbsRbAction(limb => limb.Object.Position += way);
        boulder.Object.Position = new(27.8f, -2.2f);
        boulder.Body.Kinematic = false;
        play.Wait(8);
        Assert.False(Scenes.First<Barricade>()!.BoardsCollider.Enabled);
        Assert.True(boulder.Object.Position.X - figure.GetCurrentRootT().Position.X > 1.2f, $"{boulder.Object.Position} {figure.GetCurrentRootT().Position}");
    }
}
