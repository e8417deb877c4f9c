using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.Tests.Gameplay.Roles;

public class PlayerTests
{
    [Theory]
    [InlineData(1, true)]
    [InlineData(0.2, false)]
    public void Winners_get_up_and_cheer_if_they_are_healthy_enough(float health, bool cheers)
    {
        using Play play = Play.Start("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        LevelController.instance.CurrentStage.Value!.ForceExitStage();
        play.WaitGame(2);
        SController figure = SPlayer.instance.controller;
        Assert.False(IsUpright());
        figure.health = health * figure.maxHealth;
        GameSystem.ForceWin();
        play.WaitGame(2);
        Assert.Equal(cheers, IsUpright());

        bool IsUpright() => figure.GetLimb("head").GetTransform().Position.Y > figure.GetLimb("rleg3").GetTransform().Position.Y + 1;
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void Only_forceful_jumps_raise_dust(float speed, int dustCount)
    {
        using Play play = Play.Start("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        float footHeight = SPlayer.instance.controller.GetLimb("rleg3").GetTransform().Position.Y;
        SPlayer.instance.PerformRunJump(new() { jumpAngle = 45, speedPercent = speed });
        play.Frames(1);
        var dust = new List<DustParticle>();
        Scenes.All(dust);
        Assert.Equal(dustCount, dust.Count);
        Assert.All(dust, cloud => Assert.Equal(footHeight, cloud.Object.Position.Y, tolerance: 0.5));
    }

    /// <summary>The sprites must line up with the physical arms again as soon as those can touch anything.</summary>
    [Fact]
    public void Arm_sprites_swing_freely_in_flight_until_landing()
    {
        using Play play = Figures.OpenSandbox();
        SPController body = Figures.AddPlayer(0, 15).physicsController;
        play.WaitGame(0.4);
        Assert.Equal(0, GetSpriteOffset(), tolerance: 0.001);
        play.WaitGame(0.5);
        Assert.InRange(GetSpriteOffset(), 0.1, 0.6);
        play.Until(() => body.isGrounded);
        play.WaitGame(0.2);
        Assert.Equal(0, GetSpriteOffset(), tolerance: 0.001);

        float GetSpriteOffset() => body.GetPhysicsLimb("rarm2")!.limbSpriteRenderer.Object.LocalPosition.Length();
    }
}
