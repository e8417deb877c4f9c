using Korvo.Stats;
using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.Hud.EndScreens;
using Mirevale.Hud.Widgets;
using Mirevale.LevelObjects.Goals;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Statistics;
using Mirevale.Stick.Damage;
using Mirevale.Tests.Data.Saving;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Ui.Screens;
using Newtonsoft.Json.Linq;
using static Mirevale.Tests.Gameplay.RunningLevel;

namespace Mirevale.Tests.Gameplay;

public class LevelTests
{
    static LevelController Stages => LevelController.instance;

    [Fact]
    public void A_level_is_won_when_everything_is_done()
    {
        using Play play = Start();
        Assert.Equal("FlagsCollected 0/3, EnemiesKilled 0/2, TriggerActivated 0/1", Objectives());
        Touch(Level.Flags[0]);
        Assert.Equal("FlagsCollected 0/3, EnemiesKilled 0/2, TriggerActivated 0/1", Objectives());

        StartStage();
        Touch(Level.Flags[1]);
        Touch(Level.Flags[1]);
        var enemies = new List<SEnemy>();
        Scenes.All(enemies);
        enemies[0].controller.Die();
        enemies[2].controller.Die();
        Assert.Equal("FlagsCollected 2/3, EnemiesKilled 1/2, TriggerActivated 0/1", Objectives());
        enemies[1].controller.Die();
        Scenes.First<ObjectiveTrigger>()!.IsActivated.Value = true;
        Assert.Equal(GameState.Gameplay, Level.State);
        Touch(Level.Flags[2]);
        Assert.Equal((GameState.AfterGameplay, GameResult.Win), (Level.State, Level.Result));
    }

    /// <summary>The player sees how it ended, and after the fight with a last enemy a little longer. Once the time is up there is nothing more to see.</summary>
    [Theory]
    [InlineData(LevelType.parkour, 1.5f)]
    [InlineData(LevelType.killer, 3)]
    public void The_end_screen_comes_after_a_moment(LevelType type, float delay)
    {
        using Play play = Start();
        Level.CurrentLevelInfo.levelType = type;
        Stages.Player.controller.Die();
        Assert.Equal(delay, SecondsUntil<LoseScreen_Default>(play), 0.02f);

        Restart(play);
        Level.EndGameplay(GameResult.Win, new());
        Assert.Equal(delay, SecondsUntil<WinScreen_Default>(play), 0.02f);

        Restart(play);
        Level.ShowFailureScreen(GameFailure.OutOfTime, useDelay: false);
        Assert.Equal(0, SecondsUntil<LoseScreen_Default>(play), 0.02f);
    }

    /// <summary>The level wants 90 % of the health, and 10 seconds, of which a fifth more is granted.</summary>
    [Theory]
    [InlineData(1, 12, "Completion Health Time")]
    [InlineData(0.9f, 12.01f, "Completion Health")]
    [InlineData(0.89995f, 12.01f, "Completion Health")]
    [InlineData(0.89f, 1, "Completion Time")]
    [InlineData(0.1f, 60, "Completion")]
    public void Stars_are_earned_for_health_and_time(float health, float seconds, string stars)
    {
        using Play play = Start();
        Stages.Player.controller.health *= health;
        Assert.Equal(stars, string.Join(' ', Level.GetStars(seconds)));
    }

    [Fact]
    public void Wins_are_recorded_and_losses_only_told()
    {
        using Play play = Start();
        List<string> told = ToldEvents.Listen();
        StartStage();
        play.Wait(2);
        GameSystem.ForceWin();
        GameSystem.ForceLose();
        LevelData record = LevelManager.Inst.GetLevelData("Test_Objectives");
        Assert.Equal((1, 1, 3), (record.Starts, record.Wins, record.BestStars));
        Assert.Equal((1, 1), Completed());
        Assert.Equal(2, record.BestTime, 0.02f);

        Restart(play);
        Stages.Player.controller.health = 1;
        StartStage();
        play.Wait(3);
        GameSystem.ForceWin();
        Assert.Equal((2, 2, 3), (record.Starts, record.Wins, record.BestStars));
        Assert.Equal((2, 1), Completed());
        Assert.Equal(2, record.BestTime, 0.02f);

        Restart(play);
        GameSystem.ForceLose();
        Assert.Equal((2, 2), (record.Starts, record.Wins));
        Assert.Equal("True True False", string.Join(' ', told.Where(line => line.StartsWith("OnLevelComplete")).Select(line => line.Split(' ')[^1])));
    }

    [Fact]
    public void Each_win_is_in_the_save_file()
    {
        using Play play = Start("Level01");
        foreach (string expected in (string[])["1 3 1 1", "2 3 2 1"])
        {
            PlayTests.Win(play);
            play.Wait(6);   // until the game has saved by itself
            Files.Flush();
            JObject save = JObject.Parse(DataManager.Decrypt(Saves.Read(Saves.Game), new EngineLogger("Test")).JsonString);
            string[] paths = ["Levels[?(@.Id == 'Level01')].Wins", "Levels[?(@.Id == 'Level01')].BestStars", "Stats[?(@.Type == 'LevelComplete')].Value", "Stats[?(@.Type == 'UniqueLevelComplete')].Value"];
            Assert.Equal(expected, string.Join(' ', paths.Select(path => save.SelectToken("$.." + path))));
            GameSystem won = Level;
            play.Tap("Restart");
            play.Until(() => Level != won);
        }
    }

    /// <summary>A friend's death after the win, or the player's after the time is up, changes nothing any more.</summary>
    [Fact]
    public void A_dead_player_is_lost_once_or_comes_back()
    {
        using Play play = Start();
        List<string> told = ToldEvents.Listen();
        StartStage();
        StageController first = Stages.CurrentStage.Value!;
        SController player = Stages.Player.controller;
        player.Die();
        Level.ShowFailureScreen(GameFailure.AllyDied, useDelay: true);
        Assert.Equal((GameState.Dead, GameResult.None), (Level.State, Level.Result));
        GameSystem.ForceWin();
        Assert.Equal(GameState.Dead, Level.State);

        Level.Respawn();
        Assert.Equal((GameState.Gameplay, SCondition.alive, 0), (Level.State, player.condition, Level.Lifes.Value));
        play.Until(() => Stages.CurrentStage.Value == first);
        Assert.Equal(2, GameplayUI.inst.ControlScreensStack.Count);

        player.Die();
        Level.EndGameplay(GameResult.Lose, new() { GameEndScreenIsShown = true });
        Level.EndGameplay(GameResult.Lose, new() { GameEndScreenIsShown = true });
        Assert.Equal(GameResult.Lose, Level.Result);
        Assert.Single(told, line => line.StartsWith("OnLevelComplete"));
    }

    /// <summary>A key that he hits in his last moment was meant for something else.</summary>
    [Theory]
    [InlineData(Key.R)]
    [InlineData(Key.Space)]
    public void Who_has_died_starts_again_by_a_key_before_he_is_asked(Key key)
    {
        using Play play = Start();
        using var ends = new LevelEnds();
        StartStage();
        GameSystem lost = Level;
        Stages.Player.controller.Die();
        play.Wait(0.2);
        play.Hold(key, 0.1);
        play.Wait(0.2);
        Assert.Equal((lost, GameState.Dead), (Level, Level.State));
        play.Hold(key, 0.1);
        play.Until(() => Level != lost);
        UntilRunning(play);
        play.Wait(2);
        Assert.Equal((GameState.BeforeGameplay, false), (Level.State, ScreenManager.inst.TryGetScreen(typeof(LoseScreen_Default), out _)));
        Assert.Equal(["Lose"], ends.Results);
    }

    [Fact]
    public void A_flag_touched_in_the_moment_of_death_counts_after_a_respawn()
    {
        using Play play = Start("Test_Stages");
        StartStage();
        Level.Flags[0].ActivateFlag();
        Stages.Player.controller.Die();
        play.Wait(1);
        Assert.Equal((GameState.Dead, "FlagsCollected 0/1"), (Level.State, Objectives()));
        Level.Respawn();
        Assert.Equal(GameResult.Win, Level.Result);
    }

    [Fact]
    public void The_player_returns_to_his_checkpoint_as_often_as_he_has_lives()
    {
        using Play play = Start();
        StageController first = Stages.CurrentStage.Value!;
        for (int lives = 2; lives > 0; lives--)
        {
            StartStage();
            first.RemoveStick();
            Assert.True(Level.CanReturnToCheckpoint && Level.CanExecuteReturnCheckpoint);
            double asked = Clock.PhysicsNow;
            Level.ReturnToCheckpoint();
            Level.ReturnToCheckpoint();
            play.Until(() => Stages.CurrentStage.Value == first);
            Assert.Equal((lives - 1, 2), (Level.Lifes.Value, Math.Round((Clock.PhysicsNow - asked) / Clock.Step)));
            Assert.Equal(((RunStageController)first).playerInitializationPoint.Position, Stages.Player.controller.animationController.animationObjectTransform.Position);
        }
        Assert.False(Level.CanReturnToCheckpoint);
    }

    /// <summary>Whatever was to take him back a moment after his fall: by then he is off again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_fallen_is_taken_back_once(bool wasFaster)
    {
        using Play play = Start();
        int returns = 0;
        EventManager.instance.AddListener<OnInGameRestartEvent>(_ => returns++);
        SetOff();
        Level.ForgiveFall(1);
        play.Wait(0.5);
        Assert.Equal(0, returns);
        if (wasFaster)
        {
            Level.ReturnToCheckpoint();
            play.Until(() => Stages.CurrentStage.Value != null);
            SetOff();
        }
        play.Wait(1);
        Assert.Equal(1, returns);

        static void SetOff()
        {
            StartStage();
            Stages.CurrentStage.Value!.RemoveStick();
        }
    }

    /// <summary>Whoever touches no key may have looked elsewhere.</summary>
    [Fact]
    public void Who_lies_in_the_jungle_is_taken_back_only_if_he_tries_to_get_on()
    {
        using Play play = Start("Campaign_Jungle_Wall");
        StartStage();
        Stages.CurrentStage.Value!.RemoveStick();
        Stages.Player.controller.PerformRunJump(new());
        play.Wait(12);
        Assert.Null(Stages.CurrentStage.Value);
        play.Press(Key.Q);
        play.Until(() => Stages.CurrentStage.Value != null, within: 12);
    }

    /// <summary>And his view stays as he draws.</summary>
    [Fact]
    public void Who_walks_up_to_a_foe_in_the_jungle_has_time_to_shoot()
    {
        using Play play = Start("Campaign_Jungle_Treetops");
        play.Wait(2);
        play.Hold(Key.Space, 0.3);
        play.Wait(5);
        play.Hold(Key.Space, 0.1);   // off the cliff
        play.Wait(5);
        play.Hold(Key.Up, 0.1);
        play.Until(() => GameplayUI.inst.StuckAdvisor is { IsStuck: true, Advice: Advice.Shoot });
        play.Wait(8);
        Assert.Null(Stages.CurrentStage.Value);
        Vector2 pointer = App.Size / 2, place = CameraFollow.inst!.ScreenToWorld(pointer);
        play.Hold(Key.F, 0.1);
        play.Wait(0.5);
        Assert.InRange(Vector2.Distance(CameraFollow.inst.ScreenToWorld(pointer), place), 0, 0.3f);
    }

    /// <summary>He may only hover there, or think.</summary>
    [Fact]
    public void Who_gets_no_further_in_a_helicopter_is_asked_before_he_is_taken_back()
    {
        using Play play = StartHelicopter();
        play.Hold(Key.Up, 1);
        play.Hold(Key.Right, 1.5);
        play.Press(Key.Q);   // whoever touches no key looks elsewhere
        play.Wait(15);
        Assert.True(Stages.Player.controller.GetCurrentRootT().Position.X > 2 && GameplayUI.inst.StuckAdvisor.Hint.ActiveInScene);
        play.Hold(Key.R, 0.1);
        play.Wait(1);
        Assert.InRange(Stages.Player.controller.GetCurrentRootT().Position.X, -1, 1);
        play.Wait(30);   // his friend stands as at the start, however long
        SPController friend = Scenes.First<SAlly>()!.SController.physicsController;
        Assert.True(friend.GetPhysicsLimb("head")!.t.Position.Y > 1.4f);
        Assert.All(friend.physicsLimbs, static limb => Assert.InRange(limb.rb.Velocity.Length(), 0, 0.3f));
    }

    /// <summary>He can fly off.</summary>
    [Fact]
    public void Whoever_hangs_below_his_helicopter_is_not_taken_to_be_stuck_before_he_has_tried()
    {
        using Play play = StartHelicopter();
        Game.DataController.GetVehicleData(VehicleType.Helicopter_0).PoseIndex = 1;
        Level.ForgiveFall();
        for (double end = Clock.RealNow + 8; Clock.RealNow < end; play.Frames(1))
            Assert.False(GameplayUI.inst.StuckAdvisor.Hint.ActiveInScene);
    }

    [Fact]
    public void Whoever_has_walked_on_to_a_wall_in_the_jungle_reads_it_before_he_is_taken_back()
    {
        using Play play = StartHelicopter();
        play.Wait(1);
        play.Hold(Key.E, 0.1);
        play.Wait(2);
        Stages.Player.controller.physicsController.LimbsRbAction(static limb => limb.Object.Position += new Vector2(24, 0));
        play.Wait(1);
        play.Hold(Key.Up, 0.1);
        play.Until(() => GameplayUI.inst.StuckAdvisor.Hint.ActiveInScene);
        Assert.Null(Stages.CurrentStage.Value);
    }

    [Fact]
    public void Who_dies_on_his_way_back_is_put_on_no_stage_and_falls_where_he_is()
    {
        using Play play = Start();
        SController player = Stages.Player.controller;
        StartStage();
        Stages.CurrentStage.Value!.RemoveStick();
        player.PerformRunJump(new());
        Vector2 place = player.GetCurrentRootT().Position + new Vector2(5, 5);
        StagePlay.Drop(place);
        Level.ReturnToCheckpoint();
        player.Die();
        play.Wait(0.3);
        Assert.Equal((null, false), (Stages.CurrentStage.Value, Stages.IsReturning));
        Assert.InRange(Vector2.Distance(place, player.GetCurrentRootT().Position), 0.1, 1.5);
    }

    /// <summary>He burns, is hit and falls out of the level.</summary>
    [Fact]
    public void Who_has_won_lives()
    {
        using Play play = Start();
        SController player = Stages.Player.controller;
        player.health = 1;
        player.SetBurning(5);
        Level.EndGameplay(GameResult.Win, new());
        player.physicsController.GetPhysicsLimb("head")!.TakeDamage(new BaseDamageArgs { damage = 1000 });
        player.Die();
        play.Wait(2);
        Assert.Equal((SCondition.alive, 0, 0), (player.condition, Stat(EStat.Death), Stat(EStat.DamageTake)));
    }

    [Fact]
    public void Who_comes_back_wounded_and_on_fire_can_bear_another_fall_but_earns_no_star_for_it()
    {
        using Play play = Start();
        StageController first = Stages.CurrentStage.Value!;
        StartStage();
        first.RemoveStick();
        Stages.Player.controller.health = 1;
        Stages.Player.controller.SetBurning(2);
        Stages.Player.controller.SetPoisoning(2);
        SPhysicsLimb limb = Stages.Player.controller.physicsController.physicsLimbs[0];
        limb.SetBurnDamagePercent(1);
        Level.ForgiveFall();
        play.Until(() => !Stages.IsReturning);
        Assert.Equal(0, limb.burnDamage);
        play.Wait(2);
        Assert.InRange(Stages.Player.controller.healthPercent, 0.5f * Level.CurrentLevelInfo.goalHealth, 0.9f * Level.CurrentLevelInfo.goalHealth);
    }

    [Fact]
    public void Who_comes_back_stunned_is_himself_again()
    {
        using Play play = Start();
        StageController first = Stages.CurrentStage.Value!;
        StartStage();
        first.RemoveStick();
        SController figure = Stages.Player.controller;
        figure.statusEffects.Stun(1);
        play.Wait(0.5f);
        Level.ReturnToCheckpoint();
        play.Until(() => Stages.CurrentStage.Value == first);
        play.Wait(1);
        Assert.Equal((false, SPController.PlayerJointStrength), (figure.isStunned, figure.physicsController.jointParamsState));
        Assert.NotEqual("stunt_stunned_0", figure.animationController.anim.State());
    }

    [Theory]
    [InlineData(LevelType.parkour, GameResult.Lose)]
    [InlineData(LevelType.Minigame, GameResult.Win)]
    public void Time_runs_out_in_slow_motion_too(LevelType type, GameResult result)
    {
        using Play play = Start();
        (Level.CurrentLevelInfo.levelType, Level.CurrentLevelInfo.hasTimeLimit, Level.CurrentLevelInfo.timeLimit) = (type, true, 10);
        StartStage();
        Clock.SlowMotionScale = 0.1f;
        play.Wait(9.9);
        Assert.Equal((GameState.Gameplay, 0.1f), (Level.State, MathF.Round(Level.Timer, 1)));
        Assert.Matches("^00:00.[01]", GameplayUI.inst.TimerText.Text);
        play.Wait(0.2);
        Assert.Equal((GameState.AfterGameplay, result), (Level.State, Level.Result));
    }

    static Play StartHelicopter()
    {
        Play play = Start("Campaign_Jungle_Camp");
        play.Wait(1);
        play.Hold(Key.Space, 0.1);   // enough of the scene
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        return play;
    }

    /// <summary>It is closed again when this returns.</summary>
    static float SecondsUntil<TScreen>(Play play)
    {
        double start = Clock.RealNow;
        UIContainer? screen = null;
        play.Until(() => ScreenManager.inst.TryGetScreen(typeof(TScreen), out screen));
        float seconds = (float)(Clock.RealNow - start);
        screen!.Hide();
        play.Until(() => screen.State.Value == UIContainerState.IsClosed);
        return seconds;
    }

    static void Touch(GameFlag flag)
    {
        flag.IsActivated = true;
        Level.ActivateGameFlag(flag);
    }

    static (int All, int Unique) Completed() => (Stat(EStat.LevelComplete), Stat(EStat.UniqueLevelComplete));

    static int Stat(EStat type) => StatManager.Instance.GetBasic(type).Value;

    static string Objectives() => string.Join(", ", Level.Objectives.Select(objective => $"{objective.Type} {objective.Current.Value}/{objective.Target}"));
}
