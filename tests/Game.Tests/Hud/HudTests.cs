using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.View;
using Mirevale.Hud;
using Mirevale.Hud.EndScreens;
using Mirevale.Hud.Tutorial;
using Mirevale.Hud.Widgets;
using Mirevale.LevelObjects.Goals;
using Mirevale.LevelObjects.Triggers;
using Mirevale.Menus.Shop;
using Mirevale.Progression.Levels;
using Mirevale.Tests.LevelObjects.Ziplines;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Hud;

public class HudTests
{
    static GameplayUI Hud => GameplayUI.inst;
    static SController Figure => LevelController.instance.Player.controller;
    static LevelInfo Level => GameSystem.inst.CurrentLevelInfo;

    [Fact]
    public void Counts_flags_and_enemies()
    {
        using Play play = Playing.Open();
        Playing.SetOff();
        var counters = new List<LevelObjectivePresenter>();
        Hud.AllBelow(counters);
        Assert.Equal(["0/3", "0/2"], counters.Select(static counter => counter.View.Text.Text));
        GameSystem.inst.GetObjective(LevelObjectiveType.EnemiesKilled)!.Current.Value = 1;
        Assert.Equal(("1/2", Color.White), (counters[1].View.Text.Text, counters[1].View.Text.Color));
        GameSystem.inst.GetObjective(LevelObjectiveType.EnemiesKilled)!.Current.Value = 2;
        Assert.Equal(("2/2", Paint.Mint), (counters[1].View.Text.Text, counters[1].View.Text.Color));
    }

    /// <summary>The level gives two lives, which are used up one by one.</summary>
    [Fact]
    public void Offers_the_checkpoint_while_there_are_lives_and_then_a_restart()
    {
        using Play play = Playing.Open();
        Assert.False(Hud.GameplayGroup.Active);
        foreach (string lives in new[] { "2", "1" })
        {
            Playing.SetOff();
            play.Wait(0.2);
            Assert.Equal((true, false, lives), (Hud.CheckpointButton.Object.ActiveInScene, Hud.RestartButton.Object.ActiveInScene, Hud.CheckpointButton.Text!.Text));
            play.Tap("checkpoint");
            play.Until(() => LevelController.instance.CurrentStage.Value != null);
        }
        Assert.Equal((false, true), (Hud.CheckpointButton.Object.ActiveInScene, Hud.RestartButton.Object.ActiveInScene));
    }

    /// <summary>He has paid for what he would lose.</summary>
    [Fact]
    public void Whoever_was_brought_back_is_asked_before_he_starts_over()
    {
        using Play play = Playing.Open();
        GameSystem level = GameSystem.inst;
        BringBack(play);
        Answer("MessageScreenButton_0");
        play.Until(() => !Clock.IsHeld);
        Assert.Same(level, GameSystem.inst);
        Answer("MessageScreenButton_1");
        play.Until(() => GameSystem.inst != level);

        void Answer(string button)
        {
            AskToStartOver(play);
            TutorialObjectTag.Find(button)!.Get<MButton>()!.Click();
        }
    }

    [Fact]
    public void Whoever_thinks_about_starting_over_for_too_long_sees_that_his_time_is_up()
    {
        using Play play = Playing.Open();
        (Level.hasTimeLimit, Level.timeLimit) = (true, 10);
        BringBack(play);
        AskToStartOver(play);
        play.Until(static () => Scenes.First<LoseScreen>() is { IsShown: true }, within: 12);
        play.Wait(0.5);
        Assert.Equal((null, false), (Scenes.First<MessageScreen>(), Clock.IsHeld));
    }

    static void BringBack(Play play)
    {
        Playing.SetOff();
        Figure.Die();
        GameSystem.inst.Respawn();
        Hud.Show(true);
        play.Until(() => LevelController.instance.CurrentStage.Value != null);
    }

    static void AskToStartOver(Play play)
    {
        play.Hold(Key.R, 0.1);
        play.Until(() => Scenes.First<MessageScreen>() is { IsShown: true });
        Assert.True(Clock.IsHeld);
    }

    [Fact]
    public void A_key_presses_its_button_only_when_the_pointer_could()
    {
        using Play play = Playing.Open();
        StageController stage = LevelController.instance.CurrentStage.Value!;
        play.Wait(0.5);
        play.Press(Key.Space);
        play.Hold(Key.Escape, 0.3);
        play.Release(Key.Space);
        Assert.Equal(StageState.BeforeStart, stage.State.Value);

        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        Assert.Equal((false, StageState.BeforeStart), (Clock.IsHeld, stage.State.Value));

        play.Hold(Key.Space, 0.1);
        play.Wait(0.2);
        play.Hold(Key.R, 0.1);
        Assert.Equal((StageState.AfterStart, 2), (stage.State.Value, GameSystem.inst.Lifes.Value));

        stage.ForceExitStage();
        play.Hold(Key.R, 0.1);
        Assert.Equal(1, GameSystem.inst.Lifes.Value);
    }

    /// <summary>Alive again, he is as stiff as he usually is.</summary>
    [Fact]
    public void He_can_go_limp_again_after_a_respawn()
    {
        using Play play = Play.Start("Level07");
        play.Until(() => Game.gameMode is { IsRunning: true });
        GoLimp();
        Figure.Die();
        GameSystem.inst.Respawn();
        Hud.Show(true);
        play.Until(() => LevelController.instance.CurrentStage.Value != null);
        GoLimp();

        void GoLimp()
        {
            Playing.SetOff();
            play.Wait(0.2);
            Assert.Equal(JointsParamsState.strong_2_joint, Figure.physicsController.jointParamsState);
            play.Hold(Key.A, 0.1);
            Assert.Equal(JointsParamsState.weak_2_joint, Figure.physicsController.jointParamsState);
        }
    }

    [Fact]
    public void Whoever_gets_no_further_is_shown_the_way_back_or_on_where_a_flag_is_near_or_below_him()
    {
        using Play play = Playing.Open();
        SceneObject hint = Hud.Nudge.Hint, getUp = Hud.RagdollControls.StandupHint, roll = Hud.RagdollControls.RollHint;
        Playing.SetOff();
        play.Wait(0.8);
        Assert.False(hint.ActiveInScene || getUp.ActiveInScene);
        play.Until(() => hint.ActiveInScene);
        Assert.False(getUp.ActiveInScene || roll.ActiveInScene);
        Assert.Equal((false, true, false), Offered(new(7, 0)));
        Figure.physicsController.LimbsRbAction(static limb => limb.Object.Position += new Vector2(16, 0));
        play.Frames(2);
        play.Until(() => Hud.Nudge.IsNeeded);
        Assert.Equal((true, false, false), Offered(new(7, 0)));   // over the edge of the cliff
        Assert.Equal((false, false, true), Offered(new(3, -20)));
        play.Hold(Key.Up, 0.1);
        play.Until(() => Hud.Nudge.IsNeeded);
        Assert.Equal((true, false, false), Offered(new(3, -20)));   // on his legs he can't roll
        play.Tap("checkpoint");
        play.Frames(2);
        Assert.False(getUp.ActiveInScene || roll.ActiveInScene);

        (bool, bool, bool) Offered(Vector2 wayToFlag)
        {
            GameSystem.inst.Flags[0].Object.Position = Figure.GetCurrentRootT().Position + wayToFlag;
            play.Frames(2);
            return (hint.ActiveInScene, getUp.ActiveInScene, roll.ActiveInScene);
        }
    }

    [Fact]
    public void Whoever_can_walk_into_the_next_stage_is_told_to_get_up()
    {
        using Play play = Playing.Open();
        Assets.Get<Template>("Prefabs/Stages/JumpEnter")!.Create().Position = new(7, 0);
        Playing.SetOff();
        play.Until(() => Hud.RagdollControls.StandupHint.ActiveInScene);
        Assert.False(Hud.Nudge.Hint.ActiveInScene);
    }

    [Fact]
    public void Nobody_who_walks_to_a_flag_is_taken_to_be_stuck()
    {
        using Play play = Playing.Open();
        SceneObject hint = Hud.Nudge.Hint;
        Playing.SetOff();
        Figure.PerformRunJump(new());
        play.Until(() => hint.ActiveInScene);
        play.Hold(Key.Up, 0.1);
        for (double end = Clock.RealNow + 4; Clock.RealNow < end; play.Frames(1))
            Assert.False(hint.ActiveInScene);
    }

    [Theory, InlineData(-15, 1), InlineData(17, -1)]
    public void Whoever_gets_up_walks_to_what_is_left_to_be_done(float place, int side)
    {
        using Play play = Playing.Open();
        foreach (GameFlag flag in GameSystem.inst.Flags)
            flag.Object.Position = new(5, 0);
        Playing.SetOff();
        Figure.PerformRunJump(new());
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += new Vector2(place, 0));
        play.Until(() => Hud.Nudge.IsNeeded);
        float start = Figure.GetCurrentRootT().Position.X;
        play.Hold(Key.Up, 0.1);
        play.Wait(1.5);
        Assert.Equal(side, MathF.Sign(Figure.GetCurrentRootT().Position.X - start));
    }

    [Fact]
    public void Space_gets_him_up_once_that_is_offered()
    {
        using Play play = Playing.Open();
        GameSystem.inst.Flags[0].Object.Position = new(7, 0);
        Playing.SetOff();
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        Assert.Equal(StickRagdollState.Ragdoll, Figure.RagdollState.Value);
        play.Until(() => Hud.RagdollControls.StandupHint.ActiveInScene);
        play.Hold(Key.Space, 0.1);
        Assert.Equal(StickRagdollState.Walk, Figure.RagdollState.Value);
    }

    [Fact]
    public void Space_draws_his_weapon_once_he_has_stood_before_an_enemy_for_a_while()
    {
        using Play play = Play.Start("Level15");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Playing.SetOff();
        Figure.life.isSafe = true;
        Vector2 way = GameSystem.inst.Foes.First().controller.GetCurrentRootT().Position - Figure.GetCurrentRootT().Position;
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += way - new Vector2(3, 0));
        play.Wait(0.5);
        play.Hold(Key.Up, 0.1);
        play.Until(() => Hud.Nudge.IsToShoot);
        play.Hold(Key.Space, 0.1);
        Assert.Equal((SCState.shoot_mode, false), (Figure.State.Value, Hud.Nudge.Hint.ActiveInScene));
    }

    [Fact]
    public void Whoever_has_shot_turns_to_the_enemies_that_he_has_left_behind()
    {
        using Play play = Play.Start("Level15");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Playing.SetOff();
        Figure.PerformRunJump(new());
        Figure.life.isSafe = true;
        SEnemy[] ahead = [.. GameSystem.inst.Foes.OrderBy(static foe => foe.Object.Position.X).Skip(2)];
        Vector2 way = ahead[0].Object.Position - new Vector2(3, 0) - Figure.GetCurrentRootT().Position;
        Figure.physicsController.LimbsRbAction(limb => limb.Object.Position += way);
        play.Wait(0.5);
        play.Hold(Key.Up, 0.1);
        play.Hold(Key.F, 0.1);
        Assert.Equal((SCState.shoot_mode, SOrientation.right), (Figure.State.Value, Figure.Orientation));
        foreach (SEnemy foe in ahead)
            foe.controller.Die();
        play.Hold(Key.F, 0.1);
        Assert.Equal((SCState.physics, SOrientation.left), (Figure.State.Value, Figure.Orientation));
    }

    /// <summary>He may wait for a swing, and has a button to let go.</summary>
    [Fact]
    public void Nobody_who_hangs_on_something_is_taken_to_be_stuck()
    {
        using Play play = Playing.Open();
        SceneObject bar = Assets.Get<Template>("Prefabs/LevelObjects/PullUpBar")!.Create();
        bar.Position = new(0, 30);
        Playing.Fly(play);
        ZiplineTests.BringHand(Figure, bar.ToWorld(new(0, 3.2f)));
        play.Until(() => Figure.physicsController.IsGrabbed.Value);
        for (double end = Clock.RealNow + 8; Clock.RealNow < end; play.Frames(1))
            Assert.False(Hud.Nudge.Hint.ActiveInScene);
        Assert.True(Figure.physicsController.IsGrabbed.Value);
    }

    /// <summary>It may carry him on.</summary>
    [Fact]
    public void Nobody_is_taken_to_be_stuck_before_what_he_has_set_off_happens()
    {
        using Play play = Playing.Open();
        MapEvent zone = Assets.Get<Template>("Prefabs/Triggers/MapEvent")!.Create<MapEvent>();
        zone.triggerMask = Layers.Set("stickman");
        zone.triggerEnterEvent = new() { triggerEvent = new() { invokeDelay = 3 } };
        Playing.SetOff();
        zone.TriggerEntered(zone.Get<Collider>()!, Figure.physicsController.physicsLimbs[0].Get<Collider>()!);
        for (; zone.isInvokingSomeEvent; play.Frames(1))
            Assert.False(Hud.Nudge.Hint.ActiveInScene);
        play.Until(() => Hud.Nudge.Hint.ActiveInScene);
    }

    /// <summary>The ball that he has pushed rolls on without him, and Space would throw the win away.</summary>
    [Fact]
    public void Nobody_who_lies_and_is_about_to_win_is_taken_to_be_stuck()
    {
        using Play play = Play.Start("Level13");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Wait(0.4);
        play.Hold(Key.Right, 0.21);
        play.Hold(Key.Space, 0.1);
        play.Until(() =>
        {
            Assert.False(Hud.Nudge.Hint.ActiveInScene);
            return GameSystem.inst.Result == GameResult.Win;
        }, within: 20);
    }

    /// <summary>The gas of a car is one.</summary>
    [Fact]
    public void Space_leads_back_once_that_is_offered_unless_a_yellow_button_needs_it()
    {
        using Play play = Playing.Open();
        Playing.SetOff();
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(() => Hud.Nudge.MainKey.ActiveInScene);
        SceneObject car = Assets.Get<Template>("Prefabs/UI/InGame/Vehicles/Car")!.Create(Hud.ControlScreensContainer.Object);
        play.Frames(2);
        play.Hold(Key.Space, 0.1);
        Assert.Equal((false, true, 2), (Hud.Nudge.MainKey.ActiveInScene, Hud.Nudge.Hint.ActiveInScene, GameSystem.inst.Lifes.Value));
        car.Destroy();
        play.Frames(2);
        play.Hold(Key.Space, 0.1);
        play.Until(() => LevelController.instance.CurrentStage.Value != null);
        Assert.Equal(1, GameSystem.inst.Lifes.Value);
    }

    [Fact]
    public void Only_the_top_controls_are_seen_and_work()
    {
        using Play play = Playing.Open();
        ControlScreen ofStage = Hud.CurrentScreen!;
        Assert.Equal([Hud.RagdollControls, ofStage], Hud.ControlScreensStack);
        Assert.False(Hud.RagdollControls.Root.Object.Active);
        play.Press(Key.Left);
        play.Frames(2);
        Assert.Equal(0, Figure.torqueInput);

        Playing.SetOff();
        Assert.Equal([Hud.RagdollControls], Hud.ControlScreensStack);
        Assert.True(Hud.RagdollControls.Root.Object.Active);
        play.Frames(2);
        Assert.Equal(-1, Figure.torqueInput);
        play.Press(Key.Right);
        play.Frames(2);
        Assert.Equal(1, Figure.torqueInput);
        Hud.DisposeOnGameEnd();
        Assert.Equal(0, Figure.torqueInput);
        Assert.Null(Hud.CurrentScreen);
    }

    [Fact]
    public void Behind_the_end_screen_one_sees_where_he_won_wherever_he_slips_to()
    {
        using Play play = Playing.Open();
        Playing.SetOff();
        play.Wait(1);
        Vector2 place = CameraFollow.inst!.Object.Position;
        GameSystem.inst.EndGameplay(GameResult.Win, new());
        Figure.physicsController.LimbsRbAction(static limb => limb.Object.Position += new Vector2(40, 0));
        play.Until(() => GameSystem.inst.ShowsEnd);
        play.Wait(1);
        Assert.InRange(Vector2.Distance(place, CameraFollow.inst.Object.Position), 0, 0.1f);
    }

    [Fact]
    public void Stunts_have_a_button_each_and_one_key_for_all()
    {
        using Play play = Playing.Open();
        Playing.SetOff();
        string[] names = ["stunt_flip_0", "stunt_caterpillar_0", "standing_idle"];
        var played = new List<string>();
        Figure.OnStuntPlayed += played.Add;
        Hud.RagdollControls.SetStunts([]);
        play.Hold(Key.Q, 0.1);
        Assert.Empty(played);
        Hud.RagdollControls.SetStunts([new() { Name = "another" }]);
        Hud.RagdollControls.SetStunts([.. names.Select(static name => new StuntInfoSO { Name = name })]);
        var buttons = new List<InGameStuntButton>();
        Hud.AllBelow(buttons);
        foreach (int next in new[] { 1, 0, 2 })
        {
            Assert.Equal(buttons[next], Assert.Single(buttons, static button => button.Key.Alpha == 1));
            play.Hold(Key.Up, 0.1);
            Assert.Equal(StickRagdollState.Walk, Figure.RagdollState.Value);
            play.Hold(Key.Q, 0.1);
            Assert.Equal(names[next], played[^1]);
            Assert.Equal(StickRagdollState.Ragdoll, Figure.RagdollState.Value);
        }

        played.Clear();
        foreach (InGameStuntButton button in buttons)
            button.Button.IsPressed.Value = true;
        Assert.Equal(names, played);
    }

    /// <summary>Also in slow motion, which goes on where it was.</summary>
    [Fact]
    public void A_pause_holds_the_game_and_its_controls()
    {
        using Play play = Playing.Open();
        Playing.SetOff();
        Clock.Slow = 0.025f;
        play.Hold(Key.Escape, 0.1);
        var screen = Scenes.First<PauseScreen>()!;
        double start = Clock.Now;
        play.Press(Key.Left);
        var seen = new List<float>();
        for (int i = 0; i < 4; i++)
        {
            play.Until(() => Clock.RealNow % 1 is > 0.24 and < 0.26);
            seen.Add(screen.BlinkGroup.Alpha);
            play.Until(() => Clock.RealNow % 1 is > 0.74 and < 0.76);
            seen.Add(screen.BlinkGroup.Alpha);
        }
        Assert.Equal([1, 0, 1, 0, 1, 0, 1, 0], seen.Select(static alpha => MathF.Round(alpha)));
        Assert.Equal((0, 0, start), (Clock.Scale, Figure.torqueInput, Clock.Now));
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.Equal((0.025f, -1, false), (Clock.Scale, Figure.torqueInput, ScreenManager.inst.TryGetScreen(typeof(PauseScreen), out _)));
    }

    /// <summary>A full overlay loses half of it in a second.</summary>
    [Fact]
    public void Blood_dries()
    {
        using Play play = Playing.Open();
        Hud.AddBloodScreen(0.7f);
        Hud.AddBloodScreen(0.7f);
        Assert.Equal(0.4f, Hud.BloodOverlayImage.Color.A, 0.001f);
        play.Wait(1);
        Assert.Equal(0.2f, Hud.BloodOverlayImage.Color.A, 0.005f);
        play.Wait(1);
        Assert.False(Hud.BloodOverlayImage.Enabled);
        Game.Data.Settings.EnableBlood = false;
        Hud.AddBloodScreen(1);
        Assert.False(Hud.BloodOverlayImage.Enabled);
    }

    [Fact]
    public void Stunts_that_are_laid_away_in_the_shop_lose_their_buttons()
    {
        using Play play = Playing.Open();
        play.Wait(0.2);
        play.Tap("shop");
        play.Wait(0.5);
        var buttons = new List<InGameStuntButton>();
        Hud.AllBelow(buttons, inactive: true);
        Assert.Equal(2, buttons.Count);
        foreach (string stunt in new[] { "stunt_flip_0", "stunt_caterpillar_0" })
            Scenes.First<ShopScreen>()!.Choose(stunt);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.3);
        Hud.AllBelow(buttons, inactive: true);
        Assert.Empty(buttons);
    }
}
