using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Core;

namespace Mirevale.Tests.Gameplay.Stages;

/// <summary>A level with a run stage, a jump stage far away and another run stage behind it.</summary>
static class StagePlay
{
    public static SController Player => SPlayer.instance.controller;
    public static string Stage => LevelController.instance.CurrentStage.Value?.Object.Name ?? "";

    public static Play Start()
    {
        Play play = Play.Start("Test_Stages");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(0.5);
        return play;
    }

    /// <summary>All limbs are just off, and gravity has hardly pulled at them.</summary>
    public static void AssertThrown(Vector2 velocity) =>
        Assert.All(Player.physicsController.physicsLimbs, limb => Assert.InRange(Vector2.Distance(limb.rb.Velocity, velocity), 0, 0.4f));
}
