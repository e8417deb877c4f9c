using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Hud.EndScreens;
using Mirevale.LevelObjects.Explosives;
using Mirevale.Tests.Equipment.Ropes;
using Mirevale.Tests.LevelObjects.Explosives;
using Mirevale.Tests.LevelObjects.Ziplines;
using Mirevale.Ui.Screens;
using static Mirevale.Tests.Gameplay.RunningLevel;

namespace Mirevale.Tests.Gameplay;

/// <summary>Checks that nothing is left of a level after restarting or leaving it.</summary>
public class LevelCleanupTests
{
    static LevelController Controller => LevelController.instance;

    [Fact]
    public void Restarts_leave_nothing_behind()
    {
        using Play play = Start("Level14");
        play.Wait(5);   // lets the game finish starting up
        Restart(2);
        (int, int, int, int, int) countsAfterTwo = CountEverything();
        Restart(28);
        Assert.Equal(countsAfterTwo, CountEverything());

        void Restart(int times)
        {
            for (int i = 0; i < times; i++)
            {
                StartStage();
                play.Wait(0.1);
                RunningLevel.Restart(play);
            }
            play.Wait(2);
        }
    }

    /// <summary>Returns the player to the checkpoint during an explosion or on top of a moving object. The object must then be back in its original place.</summary>
    [Theory]
    [InlineData("ExplosiveBarrel")]
    [InlineData("JumpSpring")]
    [InlineData("Catapult")]
    [InlineData("MovingPlatform")]
    [InlineData("Piston")]
    public void Returning_to_a_checkpoint_leaves_nothing_behind(string template)
    {
        using Play play = Start();
        play.Wait(5);   // lets the game finish starting up
        Controller.Player.controller.SetMaxHealth(100_000);
        SceneObject? mover = template == "ExplosiveBarrel" ? null : AddMover(template);
        play.Frames(2);
        Vector2[] positions = GetPositions(mover);
        ReturnThirtyTimes(play, Interact, mover);

        void Interact()
        {
            if (mover == null)
            {
                AddBarrels(play).Detonate();
                play.Wait(0.1);
                return;
            }
            SController player = Controller.Player.controller;
            player.animationController.Object.Position = mover.Position + new Vector2(-0.5f, 2);
            player.PerformRunJump(new());
            play.Until(() => GetMaxDistance(mover, positions) > 0.2f, within: 2);
        }
    }

    [Theory]
    [InlineData("Zipline", 5, 3)]
    [InlineData("PostLine", 1.5, 5)]
    [InlineData("HangingRope", 0, -5)]
    [InlineData("SlackRope", 0, 2.9)]
    [InlineData("Chain", 0, -4)]
    [InlineData("Trapeze", 4.33, -2.5)]
    [InlineData("GrabRod", 0, 0)]
    [InlineData("PullUpBar", 0, 3.2)]
    [InlineData("MovingPlatform", -1.9, 0)]
    public void Returning_while_hanging_leaves_nothing_behind(string template, float x, float y)
    {
        using Play play = Start();
        play.Wait(5);   // lets the game finish starting up
        SceneObject handhold = Assets.Get<Template>("Prefabs/LevelObjects/" + template)!.Create();
        handhold.Position = new(0, 100);
        play.Frames(2);
        ReturnThirtyTimes(play, () =>
        {
            Controller.Player.PerformRunJump(new());
            ZiplineTests.MoveHandTo(Controller.Player.controller, handhold.ToWorld(new(x, y)));
            play.Until(() => Controller.Player.controller.physicsController.IsGrabbed.Value);
            play.Wait(0.3);
        }, template == "Zipline" ? null : handhold);   // ziplines take too long to hang still again
    }

    [Theory]
    [InlineData("death", "Level26", typeof(LoseScreen_Default))]
    [InlineData("win", "Level26", typeof(WinScreen_Default))]
    [InlineData("another level", "Level01", null)]
    [InlineData("menu", "Menu", null)]
    public void An_explosion_in_the_last_frame_does_not_change_how_a_level_ends(string end, string scene, Type? endScreen)
    {
        using Play play = Start("Level26");
        Explosive barrel = AddBarrels(play);
        switch (end)
        {
            case "death": Controller.Player.controller.Die(); break;
            case "win": Level.EndGameplay(GameResult.Win, new()); break;
            case "another level": Game.LoadLevel("Level01").Forget(); break;
            case "menu": Level.GotoMenu().Forget(); break;
        }
        barrel.Detonate();
        play.Wait(5);
        Assert.Equal((scene, true), (Game.CurrentSceneName, Game.gameMode!.IsRunning));
        Assert.True(endScreen == null || ScreenManager.inst.TryGetScreen(endScreen, out _));
    }

    [Theory]
    [InlineData("another level")]
    [InlineData("restart")]
    [InlineData("menu")]
    public void Timers_and_slow_motion_end_with_the_level(string exit)
    {
        using Play play = Start();
        bool hasTimerFired = false;
        TimedTaskManager.instance.RunAction(() => hasTimerFired = true, 0.1f);
        SlowmotionManager.instance.CreateSlowmotion(new() { targetTimeScaleDuration = 100 });
        GameSystem previousLevel = Level;

        (exit switch { "another level" => Game.LoadLevel("Level01"), "menu" => previousLevel.GotoMenu(), _ => Game.ReloadScene() }).Forget();
        play.Until(() => !previousLevel.Exists());
        WaitUntilRunning(play);
        play.Wait(1);

        Assert.Equal((false, 1f), (hasTimerFired, Clock.Scale));
    }

    /// <summary>The clouds belong to the camera, which is kept between levels.</summary>
    [Fact]
    public void The_menu_does_not_show_the_clouds_of_the_last_level()
    {
        using Play play = Start();
        CameraFollow camera = CameraFollow.inst!;
        Game.LoadMenu().Forget();
        play.Until(() => Game.IsMenu);
        Assert.Equal((false, false), (camera.cam.Enabled, camera.paralaxItemsHolder.Active));
        Game.LoadLevel("Level01").Forget();
        play.Until(static () => Level.Exists());
        Assert.Equal((true, true), (camera.cam.Enabled, camera.paralaxItemsHolder.Active));
    }

    /// <summary>Returns to the checkpoint 30 times. Nothing may accumulate, and the object must be back in its place each time.</summary>
    static void ReturnThirtyTimes(Play play, Action interact, SceneObject? levelObject)
    {
        Vector2[] positions = GetPositions(levelObject);
        AudioPlayer[] audioPlayers = [.. Enumerable.Range(0, 20).Select(static _ => Pool.Get<AudioPlayer>(AudioPlayer.PoolPath))];
        Array.ForEach(audioPlayers, static player => player.Push());   // fills the pool, which would otherwise grow whenever more sounds than before play at once
        Level.Lifes.Value = 30;
        Return(2);
        (int, int, int, int, int) countsAfterTwo = CountEverything();
        Return(28);
        Assert.Equal((countsAfterTwo, 0, 1f), (CountEverything(), Level.Lifes.Value, Clock.Scale));

        void Return(int times)
        {
            for (int i = 0; i < times; i++)
            {
                StartStage();
                Controller.CurrentStage.Value!.RemoveStick();
                interact();
                Level.ReturnToCheckpoint();
                play.Frames(3);
                Assert.InRange(GetMaxDistance(levelObject, positions), 0, 0.05f);
                play.Wait(1.2);
            }
            play.Wait(5);
        }
    }

    static Vector2[] GetPositions(SceneObject? levelObject)
    {
        var bodies = new List<Body>();
        levelObject?.GetAllInChildren(bodies);
        return [.. bodies.Select(static body => body.Object.ToWorld(Vector2.UnitX))];
    }

    static float GetMaxDistance(SceneObject? levelObject, Vector2[] originalPositions) => GetPositions(levelObject).Zip(originalPositions, Vector2.Distance).DefaultIfEmpty().Max();

    static (int Objects, int Joints, int Points, int Listeners, int Waiting) CountEverything()
    {
        var joints = new List<Joint>();
        Scenes.All(joints);
        return (GameCommands.ObjectCount, joints.Count, RopeTests.CountPoints(), GameCommands.ListenerCount, GameCommands.PendingTaskCount);
    }

    /// <summary>Adds a moving object high above the rest of the level.</summary>
    static SceneObject AddMover(string name)
    {
        SceneObject mover = Assets.Get<Template>("Prefabs/LevelObjects/" + name)!.Create();
        mover.Position = new(0, 100);
        return mover;
    }

    /// <summary>Adds a barrel on each side of the player, close enough to set each other off. Returns one of them.</summary>
    static Explosive AddBarrels(Play play)
    {
        Vector2 player = Controller.Player.controller.GetCurrentRootT().Position;
        ExplosiveTests.SpawnExplosive("ExplosiveBarrel", player - Vector2.UnitX);
        Explosive barrel = ExplosiveTests.SpawnExplosive("ExplosiveBarrel", player + Vector2.UnitX);
        play.Frames(2);
        return barrel;
    }
}
