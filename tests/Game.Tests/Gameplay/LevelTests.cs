using Korvo.Stats;
using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Run;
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
    static LevelController Controller => LevelController.instance;

    [Fact]
    public void Levels_are_won_when_all_objectives_are_complete()
    {
        using Play play = Start();
        Assert.Equal("FlagsCollected 0/3, EnemiesKilled 0/2, TriggerActivated 0/1", DescribeObjectives());
        Activate(Level.Flags[0]);
        Assert.Equal("FlagsCollected 0/3, EnemiesKilled 0/2, TriggerActivated 0/1", DescribeObjectives());

        StartStage();
        Activate(Level.Flags[1]);
        Activate(Level.Flags[1]);
        var enemies = new List<SEnemy>();
        Scenes.All(enemies);
        enemies[0].controller.Die();
        enemies[2].controller.Die();
        Assert.Equal("FlagsCollected 2/3, EnemiesKilled 1/2, TriggerActivated 0/1", DescribeObjectives());
        enemies[1].controller.Die();
        Scenes.First<ObjectiveTrigger>()!.IsActivated.Value = true;
        Assert.Equal(GameState.Gameplay, Level.State);
        Activate(Level.Flags[2]);
        Assert.Equal((GameState.AfterGameplay, GameResult.Win), (Level.State, Level.Result));
    }

    /// <summary>Players need a moment to see how the level ended, and longer after a fight. If time has run out, the screen appears immediately.</summary>
    [Theory]
    [InlineData(LevelType.parkour, 1.5f)]
    [InlineData(LevelType.killer, 3)]
    public void The_end_screen_appears_after_a_delay(LevelType type, float delay)
    {
        using Play play = Start();
        Level.CurrentLevelInfo.levelType = type;
        Controller.Player.controller.Die();
        Assert.Equal(delay, MeasureSecondsUntil<LoseScreen_Default>(play), 0.02f);

        Restart(play);
        Level.EndGameplay(GameResult.Win, new());
        Assert.Equal(delay, MeasureSecondsUntil<WinScreen_Default>(play), 0.02f);

        Restart(play);
        Level.ShowFailureScreen(GameFailure.OutOfTime, useDelay: false);
        Assert.Equal(0, MeasureSecondsUntil<LoseScreen_Default>(play), 0.02f);
    }

    /// <summary>The level requires 90 % health and a time of 10 seconds, with 20 % tolerance for the time.</summary>
    [Theory]
    [InlineData(1, 12, "Completion Health Time")]
    [InlineData(0.9f, 12.01f, "Completion Health")]
    [InlineData(0.89995f, 12.01f, "Completion Health")]
    [InlineData(0.89f, 1, "Completion Time")]
    [InlineData(0.1f, 60, "Completion")]
    public void Stars_are_earned_for_health_and_time(float health, float seconds, string stars)
    {
        using Play play = Start();
        Controller.Player.controller.health *= health;
        Assert.Equal(stars, string.Join(' ', Level.GetStars(seconds)));
    }

    [Fact]
    public void Wins_are_recorded_and_losses_only_reported()
    {
        using Play play = Start();
        List<string> events = GameEventRecorder.Start();
        StartStage();
        play.Wait(2);
        GameSystem.ForceWin();
        GameSystem.ForceLose();
        LevelData record = LevelManager.Inst.GetLevelData("Test_Objectives");
        Assert.Equal((1, 1, 3), (record.Starts, record.Wins, record.BestStars));
        Assert.Equal((1, 1), GetWinCounts());
        Assert.Equal(2, record.BestTime, 0.02f);

        Restart(play);
        Controller.Player.controller.health = 1;
        StartStage();
        play.Wait(3);
        GameSystem.ForceWin();
        Assert.Equal((2, 2, 3), (record.Starts, record.Wins, record.BestStars));
        Assert.Equal((2, 1), GetWinCounts());
        Assert.Equal(2, record.BestTime, 0.02f);

        Restart(play);
        GameSystem.ForceLose();
        Assert.Equal((2, 2), (record.Starts, record.Wins));
        Assert.Equal("True True False", string.Join(' ', events.Where(line => line.StartsWith("OnLevelComplete")).Select(line => line.Split(' ')[^1])));
    }

    [Fact]
    public void Every_win_is_saved()
    {
        using Play play = Start("Level01");
        foreach (string expected in (string[])["1 3 1 1", "2 3 2 1"])
        {
            PlaythroughTests.Win(play);
            play.Wait(6);   // until the game has saved automatically
            Files.Flush();
            JObject save = JObject.Parse(DataManager.Decrypt(Saves.Read(Saves.ProgressPath), new EngineLogger("Test")).JsonString);
            string[] paths = ["Levels[?(@.Id == 'Level01')].Wins", "Levels[?(@.Id == 'Level01')].BestStars", "Stats[?(@.Type == 'LevelComplete')].Value", "Stats[?(@.Type == 'UniqueLevelComplete')].Value"];
            Assert.Equal(expected, string.Join(' ', paths.Select(path => save.SelectToken("$.." + path))));
            GameSystem wonLevel = Level;
            play.Tap("Restart");
            play.Until(() => Level != wonLevel);
        }
    }

    /// <summary>After the player's death, later wins and defeats don't count, e.g. when an ally dies too.</summary>
    [Fact]
    public void Death_ends_the_level_once_unless_the_player_respawns()
    {
        using Play play = Start();
        List<string> events = GameEventRecorder.Start();
        StartStage();
        StageController firstStage = Controller.CurrentStage.Value!;
        SController player = Controller.Player.controller;
        player.Die();
        Level.ShowFailureScreen(GameFailure.AllyDied, useDelay: true);
        Assert.Equal((GameState.Dead, GameResult.None), (Level.State, Level.Result));
        GameSystem.ForceWin();
        Assert.Equal(GameState.Dead, Level.State);

        Level.Respawn();
        Assert.Equal((GameState.Gameplay, SCondition.alive, 0), (Level.State, player.condition, Level.Lifes.Value));
        play.Until(() => Controller.CurrentStage.Value == firstStage);
        Assert.Equal(2, GameplayUI.inst.ControlScreensStack.Count);

        player.Die();
        Level.EndGameplay(GameResult.Lose, new() { GameEndScreenIsShown = true });
        Level.EndGameplay(GameResult.Lose, new() { GameEndScreenIsShown = true });
        Assert.Equal(GameResult.Lose, Level.Result);
        Assert.Single(events, line => line.StartsWith("OnLevelComplete"));
    }

    /// <summary>Keys pressed at the moment of death are ignored, because they were meant for something else.</summary>
    [Theory]
    [InlineData(Key.R)]
    [InlineData(Key.Space)]
    public void Pressing_a_key_after_death_restarts_without_the_end_screen(Key key)
    {
        using Play play = Start();
        using var recorder = new LevelEndRecorder();
        StartStage();
        GameSystem lostLevel = Level;
        Controller.Player.controller.Die();
        play.Wait(0.2);
        play.Hold(key, 0.1);
        play.Wait(0.2);
        Assert.Equal((lostLevel, GameState.Dead), (Level, Level.State));
        play.Hold(key, 0.1);
        play.Until(() => Level != lostLevel);
        WaitUntilRunning(play);
        play.Wait(2);
        Assert.Equal((GameState.BeforeGameplay, false), (Level.State, ScreenManager.inst.TryGetScreen(typeof(LoseScreen_Default), out _)));
        Assert.Equal(["Lose"], recorder.Results);
    }

    [Fact]
    public void Flags_touched_at_the_moment_of_death_count_after_a_respawn()
    {
        using Play play = Start("Test_Stages");
        StartStage();
        Level.Flags[0].ActivateFlag();
        Controller.Player.controller.Die();
        play.Wait(1);
        Assert.Equal((GameState.Dead, "FlagsCollected 0/1"), (Level.State, DescribeObjectives()));
        Level.Respawn();
        Assert.Equal(GameResult.Win, Level.Result);
    }

    [Fact]
    public void Players_can_return_to_the_checkpoint_once_per_life()
    {
        using Play play = Start();
        StageController firstStage = Controller.CurrentStage.Value!;
        for (int lives = 2; lives > 0; lives--)
        {
            StartStage();
            firstStage.RemoveStick();
            Assert.True(Level.CanReturnToCheckpoint && Level.CanExecuteReturnCheckpoint);
            double requestTime = Clock.PhysicsNow;
            Level.ReturnToCheckpoint();
            Level.ReturnToCheckpoint();
            play.Until(() => Controller.CurrentStage.Value == firstStage);
            Assert.Equal((lives - 1, 2), (Level.Lifes.Value, Math.Round((Clock.PhysicsNow - requestTime) / Clock.Step)));
            Assert.Equal(((RunStageController)firstStage).playerInitializationPoint.Position, Controller.Player.controller.animationController.animationObjectTransform.Position);
        }
        Assert.False(Level.CanReturnToCheckpoint);
    }

    /// <summary>Players who fall out of the level return to the checkpoint after a delay, unless they have already returned with a key.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Fallen_players_are_returned_only_once(bool returnsThemselves)
    {
        using Play play = Start();
        int returnCount = 0;
        EventManager.instance.AddListener<OnInGameRestartEvent>(_ => returnCount++);
        LeaveStage();
        Level.ForgiveFall(1);
        play.Wait(0.5);
        Assert.Equal(0, returnCount);
        if (returnsThemselves)
        {
            Level.ReturnToCheckpoint();
            play.Until(() => Controller.CurrentStage.Value != null);
            LeaveStage();
        }
        play.Wait(1);
        Assert.Equal(1, returnCount);

        static void LeaveStage()
        {
            StartStage();
            Controller.CurrentStage.Value!.RemoveStick();
        }
    }

    /// <summary>Players who press no keys may be away from the keyboard.</summary>
    [Fact]
    public void Stuck_players_are_only_returned_if_they_press_keys()
    {
        using Play play = Start("Campaign_Jungle_Wall");
        StartStage();
        Controller.CurrentStage.Value!.RemoveStick();
        Controller.Player.controller.PerformRunJump(new());
        play.Wait(12);
        Assert.Null(Controller.CurrentStage.Value);
        play.Press(Key.Q);
        play.Until(() => Controller.CurrentStage.Value != null, within: 12);
    }

    /// <summary>The enemy must not slide away from under the pointer when players draw their weapon.</summary>
    [Fact]
    public void Players_who_reach_an_enemy_have_time_to_shoot()
    {
        using Play play = Start("Campaign_Jungle_Treetops");
        play.Wait(2);
        play.Hold(Key.Space, 0.3);
        play.Wait(5);
        play.Hold(Key.Space, 0.1);   // jump off the cliff
        play.Wait(5);
        play.Hold(Key.Up, 0.1);
        play.Until(() => GameplayUI.inst.StuckAdvisor is { IsStuck: true, Advice: Advice.Shoot });
        play.Wait(8);
        Assert.Null(Controller.CurrentStage.Value);
        Vector2 pointer = App.Size / 2, position = CameraFollow.inst!.ScreenToWorld(pointer);
        play.Hold(Key.F, 0.1);
        play.Wait(0.5);
        Assert.InRange(Vector2.Distance(CameraFollow.inst.ScreenToWorld(pointer), position), 0, 3);   // metres, because the view follows the swaying figure
    }

    /// <summary>Pilots who don't move may be hovering on purpose.</summary>
    [Fact]
    public void Stuck_pilots_see_a_hint_instead_of_being_returned()
    {
        using Play play = StartHelicopterLevel();
        play.Hold(Key.Up, 1);
        play.Hold(Key.Right, 1.5);
        play.Press(Key.Q);   // players who press no keys are considered idle
        play.Wait(15);
        Assert.True(Controller.Player.controller.GetCurrentRootT().Position.X > 2 && GameplayUI.inst.StuckAdvisor.Hint.ActiveInScene);
        play.Hold(Key.R, 0.1);
        play.Wait(1);
        Assert.InRange(Controller.Player.controller.GetCurrentRootT().Position.X, -1, 1);
        play.Wait(30);   // the ally must still be standing after a long wait
        SPController ally = Scenes.First<SAlly>()!.SController.physicsController;
        Assert.True(ally.GetPhysicsLimb("head")!.t.Position.Y > 1.4f);
        Assert.All(ally.physicsLimbs, static limb => Assert.InRange(limb.rb.Velocity.Length(), 0, 0.3f));
    }

    /// <summary>Players who hang below a helicopter can simply fly off.</summary>
    [Fact]
    public void Players_who_hang_below_a_helicopter_are_not_stuck_at_the_start()
    {
        using Play play = StartHelicopterLevel();
        Game.DataController.GetVehicleData(VehicleType.Helicopter_0).PoseIndex = 1;
        Level.ForgiveFall();
        for (double end = Clock.RealNow + 8; Clock.RealNow < end; play.Frames(1))
            Assert.False(GameplayUI.inst.StuckAdvisor.Hint.ActiveInScene);
    }

    [Fact]
    public void Players_stuck_at_a_wall_see_a_hint_before_they_are_returned()
    {
        using Play play = StartHelicopterLevel();
        play.Wait(1);
        play.Hold(Key.E, 0.1);
        play.Wait(2);
        Controller.Player.controller.physicsController.LimbsRbAction(static limb => limb.Object.Position += new Vector2(24, 0));
        play.Wait(1);
        play.Hold(Key.Up, 0.1);
        play.Until(() => GameplayUI.inst.StuckAdvisor.Hint.ActiveInScene);
        Assert.Null(Controller.CurrentStage.Value);
    }

    [Fact]
    public void Players_who_die_while_returning_stay_where_they_are()
    {
        using Play play = Start();
        SController player = Controller.Player.controller;
        StartStage();
        Controller.CurrentStage.Value!.RemoveStick();
        player.PerformRunJump(new());
        Vector2 position = player.GetCurrentRootT().Position + new Vector2(5, 5);
        StageLevel.DropPlayer(position);
        Level.ReturnToCheckpoint();
        player.Die();
        play.Wait(0.3);
        Assert.Equal((null, false), (Controller.CurrentStage.Value, Controller.IsReturning));
        Assert.InRange(Vector2.Distance(position, player.GetCurrentRootT().Position), 0.1, 1.5);
    }

    /// <summary>The player is on fire, gets hit, and falls out of the level.</summary>
    [Fact]
    public void Players_cannot_die_after_winning()
    {
        using Play play = Start();
        SController player = Controller.Player.controller;
        player.health = 1;
        player.SetBurning(5);
        Level.EndGameplay(GameResult.Win, new());
        player.physicsController.GetPhysicsLimb("head")!.TakeDamage(new BaseDamageArgs { damage = 1000 });
        player.Die();
        play.Wait(2);
        Assert.Equal((SCondition.alive, 0, 0), (player.condition, GetStat(EStat.Death), GetStat(EStat.DamageTake)));
    }

    [Fact]
    public void Returning_heals_players_but_not_enough_for_a_star()
    {
        using Play play = Start();
        StageController firstStage = Controller.CurrentStage.Value!;
        StartStage();
        firstStage.RemoveStick();
        Controller.Player.controller.health = 1;
        Controller.Player.controller.SetBurning(2);
        Controller.Player.controller.SetPoisoning(2);
        SPhysicsLimb limb = Controller.Player.controller.physicsController.physicsLimbs[0];
        limb.SetBurnDamagePercent(1);
        Level.ForgiveFall();
        play.Until(() => !Controller.IsReturning);
        Assert.Equal(0, limb.burnDamage);
        play.Wait(2);
        Assert.InRange(Controller.Player.controller.healthPercent, 0.5f * Level.CurrentLevelInfo.goalHealth, 0.9f * Level.CurrentLevelInfo.goalHealth);
    }

    [Fact]
    public void Returning_ends_a_stun()
    {
        using Play play = Start();
        StageController firstStage = Controller.CurrentStage.Value!;
        StartStage();
        firstStage.RemoveStick();
        SController figure = Controller.Player.controller;
        figure.statusEffects.Stun(1);
        play.Wait(0.5f);
        Level.ReturnToCheckpoint();
        play.Until(() => Controller.CurrentStage.Value == firstStage);
        play.Wait(1);
        Assert.Equal((false, SPController.PlayerJointStrength), (figure.isStunned, figure.physicsController.jointParamsState));
        Assert.NotEqual("stunt_stunned_0", figure.animationController.anim.GetStateName());
    }

    [Theory]
    [InlineData(LevelType.parkour, GameResult.Lose)]
    [InlineData(LevelType.Minigame, GameResult.Win)]
    public void Time_limits_ignore_slow_motion(LevelType type, GameResult result)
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

    static Play StartHelicopterLevel()
    {
        Play play = Start("Campaign_Jungle_Camp");
        play.Wait(1);
        play.Hold(Key.Space, 0.1);   // skips the cutscene
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        return play;
    }

    /// <summary>Waits until the screen opens, and closes it. Returns how long that took, in seconds (real time).</summary>
    static float MeasureSecondsUntil<TScreen>(Play play)
    {
        double start = Clock.RealNow;
        UIContainer? screen = null;
        play.Until(() => ScreenManager.inst.TryGetScreen(typeof(TScreen), out screen));
        float seconds = (float)(Clock.RealNow - start);
        screen!.Hide();
        play.Until(() => screen.State.Value == UIContainerState.IsClosed);
        return seconds;
    }

    static void Activate(GameFlag flag)
    {
        flag.IsActivated = true;
        Level.ActivateGameFlag(flag);
    }

    static (int All, int Unique) GetWinCounts() => (GetStat(EStat.LevelComplete), GetStat(EStat.UniqueLevelComplete));

    static int GetStat(EStat type) => StatManager.Instance.GetBasic(type).Value;

    static string DescribeObjectives() => string.Join(", ", Level.Objectives.Select(objective => $"{objective.Type} {objective.Current.Value}/{objective.Target}"));
}
