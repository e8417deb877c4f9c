using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.Tests.Gameplay.Stages;

static class StagePlay
{
    public static SController Player => SPlayer.instance.controller;
    public static string Stage => LevelController.instance.CurrentStage.Value?.Object.Name ?? "";

    /// <summary>A level with a run stage, a jump stage far away and another run stage behind it.</summary>
    public static Play Start() => Start("Test_Stages");

    /// <summary>A level of ladders and ledges. The player has just been dropped into it.</summary>
    public static Play StartClimb()
    {
        Play play = Start("Test_Climb");
        play.Hold(Key.Space, 0.1);
        play.Until(() => Stage == "");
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

    /// <summary>Lets the free figure fall from here.</summary>
    public static void Drop(Vector2 hip)
    {
        Vector2 way = hip - Player.physicsController.physicsLimbs[0].t.Position;
        foreach (SPhysicsLimb limb in Player.physicsController.physicsLimbs)
        {
            limb.t.Position += way;
            limb.rb.Velocity = default;
        }
    }

    /// <summary>All limbs are just off, and gravity has hardly pulled at them.</summary>
    public static void AssertThrown(Vector2 velocity) =>
        Assert.All(Player.physicsController.physicsLimbs, limb => Assert.InRange(Vector2.Distance(limb.rb.Velocity, velocity), 0, 0.4f));
}
