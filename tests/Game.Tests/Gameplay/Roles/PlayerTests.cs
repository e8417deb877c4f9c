using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.Tests.Gameplay.Roles;

public class PlayerTests
{
    [Theory]
    [InlineData(1, true)]
    [InlineData(0.2, false)]   // of his health
    public void Who_has_won_gets_up_and_cheers_if_he_can(float health, bool cheers)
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

    /// <summary>And whoever only lets himself fall raises none.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void The_ground_answers_whoever_kicks_himself_off_it(float speed, int clouds)
    {
        using Play play = Play.Start("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        float feet = SPlayer.instance.controller.GetLimb("rleg3").GetTransform().Position.Y;
        SPlayer.instance.PerformRunJump(new() { jumpAngle = 45, speedPercent = speed });
        play.Frames(1);
        var dust = new List<DustParticle>();
        Scenes.All(dust);
        Assert.Equal(clouds, dust.Count);
        Assert.All(dust, cloud => Assert.Equal(feet, cloud.Object.Position.Y, tolerance: 0.5));
    }

    /// <summary>What is drawn of an arm lies on it again as soon as it can touch anything.</summary>
    [Fact]
    public void In_flight_his_arms_come_loose_until_he_lands()
    {
        using Play play = Figures.Yard();
        SPController body = Figures.AddPlayer(0, 15).physicsController;
        play.WaitGame(0.4);
        Assert.Equal(0, Gap(), tolerance: 0.001);
        play.WaitGame(0.5);
        Assert.InRange(Gap(), 0.1, 0.6);
        play.Until(() => body.isGrounded);
        play.WaitGame(0.2);
        Assert.Equal(0, Gap(), tolerance: 0.001);

        float Gap() => body.GetPhysicsLimb("rarm2")!.limbSpriteRenderer.Object.LocalPosition.Length();
    }
}
