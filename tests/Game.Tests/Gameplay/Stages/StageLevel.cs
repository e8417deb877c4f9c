using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.Tests.Gameplay.Stages;

static class StageLevel
{
    public static SController Player => SPlayer.instance.controller;
    public static string CurrentStageName => LevelController.instance.CurrentStage.Value?.Object.Name ?? "";

    /// <summary>Starts a level with a run stage and, far away, a jump stage and another run stage.</summary>
    public static Play Start() => Start("Test_Stages");

    /// <summary>Starts a level with two ladders and a ledge, and drops the player into it.</summary>
    public static Play StartClimbingLevel()
    {
        Play play = Start("Test_Climb");
        play.Hold(Key.Space, 0.1);
        play.Until(() => CurrentStageName == "");
        return play;
    }

    public static Play Start(string level) => Start(new StartOptions { Scene = level, DeveloperMode = true });

    public static Play Start(StartOptions options)
    {
        Play play = Play.Start(options);
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(0.5);
        return play;
    }

    /// <summary>Moves the ragdoll to this position and lets it fall.</summary>
    public static void DropPlayer(Vector2 hipPosition)
    {
        Vector2 offset = hipPosition - Player.physicsController.physicsLimbs[0].t.Position;
        foreach (SPhysicsLimb limb in Player.physicsController.physicsLimbs)
        {
            limb.t.Position += offset;
            limb.rb.Velocity = default;
        }
    }

    /// <summary>Checks that all limbs move at this velocity. Only works right after the launch, before gravity has slowed them down.</summary>
    public static void AssertLaunched(Vector2 velocity) =>
        Assert.All(Player.physicsController.physicsLimbs, limb => Assert.InRange(Vector2.Distance(limb.rb.Velocity, velocity), 0, 0.4f));
}
