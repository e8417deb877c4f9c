using Mirevale.Gameplay;
using Mirevale.LevelObjects.Loose;

namespace Mirevale.Tests.LevelObjects.Loose;

public class BoulderTests
{
    [Fact]
    public void It_catches_a_slow_runner_and_lies_in_its_place_again_when_he_goes_back()
    {
        using Play play = Play.Start("Level10");
        play.Until(() => Game.gameMode is { IsRunning: true });
        var boulder = Scenes.First<Boulder>()!;
        (Vector2 place, float brink) = (boulder.Object.Position, boulder.Chased!.Object.Position.X + 12);
        play.Hold(Key.Space, 0.1);
        play.Until(() => LevelController.instance.CurrentStage.Value == null);
        Assert.InRange(boulder.Object.Position.X, brink - 6, brink);

        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(0.5);
        Assert.Equal(place, boulder.Object.Position);
        Assert.True(boulder.Body.Kinematic);
    }

    [Fact]
    public void It_falls_after_who_jumps_short_and_does_not_crush_him()
    {
        using Play play = Play.Start("Level10");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(1);
        play.Hold(Key.Space, 0.3);
        play.Until(() => Clock.Scale < 0.9f);
        play.Hold(Key.Space, 0.1);
        play.Until(() => LevelController.instance.CurrentStage.Value == null);
        play.Until(() => LevelController.instance.CurrentStage.Value != null, within: 4);
        Assert.Equal(GameState.Gameplay, GameSystem.inst.State);
    }
}
