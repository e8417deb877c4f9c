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

/// <summary>However a level is begun anew or left, nothing of it remains.</summary>
public class LeftoverTests
{
    static LevelController Stages => LevelController.instance;

    [Fact]
    public void Restarts_leave_nothing_behind()
    {
        using Play play = Start("Level14");
        play.Wait(5);   // until the game itself has started everything
        Restart(2);
        (int, int, int, int, int) afterTwo = WhatIsThere();
        Restart(28);
        Assert.Equal(afterTwo, WhatIsThere());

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

    /// <summary>The player leaves while one barrel throws him and the next one's fuse burns, or while something moves below him, which is in its place again then.</summary>
    [Theory]
    [InlineData("ExplosiveBarrel")]
    [InlineData("JumpSpring")]
    [InlineData("Catapult")]
    [InlineData("MovingPlatform")]
    [InlineData("Piston")]
    public void Returns_leave_nothing_behind(string amid)
    {
        using Play play = Start();
        play.Wait(5);   // until the game itself has started everything
        Stages.Player.controller.SetMaxHealth(100_000);
        SceneObject? mover = amid == "ExplosiveBarrel" ? null : PutMover(amid);
        play.Frames(2);
        Vector2[] places = PlacesIn(mover);
        ReturnThirtyTimes(play, Begin, mover);

        void Begin()
        {
            if (mover == null)
            {
                PutBarrels(play).Detonate();
                play.Wait(0.1);
                return;
            }
            SController player = Stages.Player.controller;
            player.animationController.Object.Position = mover.Position + new Vector2(-0.5f, 2);
            player.PerformRunJump(new());
            play.Until(() => Strayed(mover, places) > 0.2f, within: 2);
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
    public void Returns_while_he_hangs_leave_nothing_behind(string thing, float x, float y)
    {
        using Play play = Start();
        play.Wait(5);   // until the game itself has started everything
        SceneObject hold = Assets.Get<Template>("Prefabs/LevelObjects/" + thing)!.Create();
        hold.Position = new(0, 100);
        play.Frames(2);
        ReturnThirtyTimes(play, () =>
        {
            Stages.Player.PerformRunJump(new());
            ZiplineTests.MoveHandTo(Stages.Player.controller, hold.ToWorld(new(x, y)));
            play.Until(() => Stages.Player.controller.physicsController.IsGrabbed.Value);
            play.Wait(0.3);
        }, thing == "Zipline" ? null : hold);   // that line takes a moment to hang still
    }

    [Theory]
    [InlineData("death", "Level26", typeof(LoseScreen_Default))]
    [InlineData("win", "Level26", typeof(WinScreen_Default))]
    [InlineData("another level", "Level01", null)]
    [InlineData("menu", "Menu", null)]
    public void A_blast_in_its_last_frame_changes_nothing_about_how_a_level_ends(string end, string scene, Type? endScreen)
    {
        using Play play = Start("Level26");
        Explosive barrel = PutBarrels(play);
        switch (end)
        {
            case "death": Stages.Player.controller.Die(); break;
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
    public void What_waits_in_a_level_ends_with_it(string way)
    {
        using Play play = Start();
        bool hasHappened = false;
        TimedTaskManager.instance.RunAction(() => hasHappened = true, 0.1f);
        SlowmotionManager.instance.CreateSlowmotion(new() { targetTimeScaleDuration = 100 });
        GameSystem left = Level;

        (way switch { "another level" => Game.LoadLevel("Level01"), "menu" => left.GotoMenu(), _ => Game.ReloadScene() }).Forget();
        play.Until(() => !left.Exists());
        UntilRunning(play);
        play.Wait(1);

        Assert.Equal((false, 1f), (hasHappened, Clock.Scale));
    }

    /// <summary>The camera is kept from level to level.</summary>
    [Fact]
    public void The_menu_is_seen_without_the_clouds_of_the_last_level()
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

    /// <summary>Whatever the player has begun, as much is there after the last return as after the second, and each time the thing is in its place again.</summary>
    static void ReturnThirtyTimes(Play play, Action begin, SceneObject? thing)
    {
        Vector2[] places = PlacesIn(thing);
        AudioPlayer[] players = [.. Enumerable.Range(0, 20).Select(static _ => Pool.Get<AudioPlayer>(AudioPlayer.PoolPath))];
        Array.ForEach(players, static player => player.Push());   // or one more would be made whenever more sounds than ever fall together
        Level.Lifes.Value = 30;
        Return(2);
        (int, int, int, int, int) afterTwo = WhatIsThere();
        Return(28);
        Assert.Equal((afterTwo, 0, 1f), (WhatIsThere(), Level.Lifes.Value, Clock.Scale));

        void Return(int times)
        {
            for (int i = 0; i < times; i++)
            {
                StartStage();
                Stages.CurrentStage.Value!.RemoveStick();
                begin();
                Level.ReturnToCheckpoint();
                play.Frames(3);
                Assert.InRange(Strayed(thing, places), 0, 0.05f);
                play.Wait(1.2);
            }
            play.Wait(5);
        }
    }

    static Vector2[] PlacesIn(SceneObject? thing)
    {
        var bodies = new List<Body>();
        thing?.GetAllInChildren(bodies);
        return [.. bodies.Select(static body => body.Object.ToWorld(Vector2.UnitX))];
    }

    static float Strayed(SceneObject? thing, Vector2[] from) => PlacesIn(thing).Zip(from, Vector2.Distance).DefaultIfEmpty().Max();

    static (int Objects, int Joints, int Points, int Listeners, int Waiting) WhatIsThere()
    {
        var joints = new List<Joint>();
        Scenes.All(joints);
        return (GameCommands.ObjectCount, joints.Count, RopeTests.CountPoints(), GameCommands.ListenerCount, GameCommands.PendingTaskCount);
    }

    /// <summary>High above everything else.</summary>
    static SceneObject PutMover(string name)
    {
        SceneObject mover = Assets.Get<Template>("Prefabs/LevelObjects/" + name)!.Create();
        mover.Position = new(0, 100);
        return mover;
    }

    /// <summary>One on each side of the player: either sets off the other.</summary>
    static Explosive PutBarrels(Play play)
    {
        Vector2 player = Stages.Player.controller.GetCurrentRootT().Position;
        ExplosiveTests.Put("ExplosiveBarrel", player - Vector2.UnitX);
        Explosive barrel = ExplosiveTests.Put("ExplosiveBarrel", player + Vector2.UnitX);
        play.Frames(2);
        return barrel;
    }
}
