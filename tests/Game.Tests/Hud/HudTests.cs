using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Stages;
using Mirevale.Hud;
using Mirevale.Hud.EndScreens;
using Mirevale.Hud.Tutorial;
using Mirevale.Hud.Widgets;
using Mirevale.Menus.Shop;
using Mirevale.Progression.Levels;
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
    public void Shows_progress_for_flags_and_enemies()
    {
        using Play play = TestLevel.Open();
        TestLevel.LeaveStage();
        var counters = new List<LevelObjectivePresenter>();
        Hud.GetAllInChildren(counters);
        Assert.Equal(["0/3", "0/2"], counters.Select(static counter => counter.View.Text.Text));
        GameSystem.inst.GetObjective(LevelObjectiveType.EnemiesKilled)!.Current.Value = 1;
        Assert.Equal(("1/2", Color.White), (counters[1].View.Text.Text, counters[1].View.Text.Color));
        GameSystem.inst.GetObjective(LevelObjectiveType.EnemiesKilled)!.Current.Value = 2;
        Assert.Equal(("2/2", Palette.Mint), (counters[1].View.Text.Text, counters[1].View.Text.Color));
    }

    [Fact]
    public void Offers_the_checkpoint_while_lives_remain_and_then_a_restart()
    {
        using Play play = TestLevel.Open();
        Assert.False(Hud.GameplayGroup.Active);
        foreach (string lives in new[] { "2", "1" })
        {
            TestLevel.LeaveStage();
            play.Wait(0.2);
            Assert.Equal((true, false, lives), (Hud.CheckpointButton.Object.ActiveInScene, Hud.RestartButton.Object.ActiveInScene, Hud.CheckpointButton.Text!.Text));
            play.Tap("checkpoint");
            play.Until(() => LevelController.instance.CurrentStage.Value != null);
        }
        Assert.Equal((false, true), (Hud.CheckpointButton.Object.ActiveInScene, Hud.RestartButton.Object.ActiveInScene));
    }

    /// <summary>Players may have paid for the respawn. They could also press the key by accident, because it only returned them to the checkpoint until now.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Restart_needs_confirmation_after_a_respawn_or_checkpoint(bool isAfterRespawn)
    {
        using Play play = TestLevel.Open();
        GameSystem level = GameSystem.inst;
        if (isAfterRespawn)
            Respawn(play);
        else
            ReachCheckpoint(play);
        Answer("MessageScreenButton_0");
        play.Until(() => !Clock.IsPaused);
        Assert.Same(level, GameSystem.inst);
        Answer("MessageScreenButton_1");
        play.Until(() => GameSystem.inst != level);

        void Answer(string button)
        {
            OpenRestartDialog(play);
            TutorialObjectTag.Find(button)!.Get<MButton>()!.Click();
        }
    }

    [Fact]
    public void Restart_dialog_closes_when_the_time_is_up()
    {
        using Play play = TestLevel.Open();
        (Level.hasTimeLimit, Level.timeLimit) = (true, 10);
        Respawn(play);
        OpenRestartDialog(play);
        play.Until(static () => Scenes.First<LoseScreen>() is { IsShown: true }, within: 12);
        play.Wait(0.5);
        Assert.Equal((null, false), (Scenes.First<MessageScreen>(), Clock.IsPaused));
    }

    static void ReachCheckpoint(Play play)
    {
        TestLevel.LeaveStage();
        var next = Assets.Get<Template>("Prefabs/Stages/Jump")!.Create<StageController>();
        next.Object.Position = new(4, 0);
        LevelController.instance.SetCheckpointStage(next);
        GameSystem.inst.Lifes.Value = 0;
    }

    static void Respawn(Play play)
    {
        TestLevel.LeaveStage();
        Figure.Die();
        GameSystem.inst.Respawn();
        Hud.Show(true);
        play.Until(() => LevelController.instance.CurrentStage.Value != null);
    }

    static void OpenRestartDialog(Play play)
    {
        play.Hold(Key.R, 0.1);
        play.Until(() => Scenes.First<MessageScreen>() is { IsShown: true });
        Assert.True(Clock.IsPaused);
    }

    [Fact]
    public void Keys_only_press_buttons_that_can_be_clicked()
    {
        using Play play = TestLevel.Open();
        StageController stage = LevelController.instance.CurrentStage.Value!;
        play.Wait(0.5);
        play.Press(Key.Space);
        play.Hold(Key.Escape, 0.3);
        play.Release(Key.Space);
        Assert.Equal(StageState.BeforeStart, stage.State.Value);

        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        Assert.Equal((false, StageState.BeforeStart), (Clock.IsPaused, stage.State.Value));

        play.Hold(Key.Space, 0.1);
        play.Wait(0.2);
        play.Hold(Key.R, 0.1);
        Assert.Equal((StageState.AfterStart, 2), (stage.State.Value, GameSystem.inst.Lifes.Value));

        stage.ForceExitStage();
        play.Hold(Key.R, 0.1);
        Assert.Equal(1, GameSystem.inst.Lifes.Value);
    }

    /// <summary>The first click replaces the button with the one that puts the weapon away.</summary>
    [Fact]
    public void Double_clicking_the_weapon_button_draws_the_weapon()
    {
        using Play play = TestLevel.Open();
        TestLevel.LeaveStage();
        play.Wait(0.5);
        play.Tap("weapon");
        play.Wait(0.1);
        play.Tap("weapon");
        Assert.Equal(SCState.shoot_mode, Figure.State.Value);
    }

    /// <summary>The first click replaces the button with the one for getting up.</summary>
    [Fact]
    public void Double_clicking_to_let_go_does_not_make_the_figure_stand_up_in_mid_air()
    {
        using Play play = TestLevel.Open();
        TestLevel.LaunchPlayer(play);
        SPController ragdoll = Figure.physicsController;
        Vector2 grip = ragdoll.GetMiddleGrabPoint();
        ragdoll.TryGrab(ragdoll.grabLimbs[0], Scenes.Active.Add(new SceneObject("bar", position: grip)), grip);
        play.Wait(0.5);
        UiRect button = Hud.RagdollControls.UngrabButton.Root;
        Vector2 position = button.Object.ToWorld(button.Rect.Center);
        play.Tap(position);
        play.Wait(0.15);
        play.Tap(position);
        Assert.Equal((false, StickRagdollState.Ragdoll), (ragdoll.isHanging, Figure.RagdollState.Value));
    }

    /// <summary>On touch screens, players turn with one thumb and use the other buttons with the other.</summary>
    [Fact]
    public void Holding_a_button_after_a_double_tap_does_not_block_other_buttons()
    {
        using Play play = TestLevel.Open();
        TestLevel.LeaveStage();
        play.Wait(0.5);
        UiRect turnButton = Hud.RagdollControls.RotateLeftButton.Root;
        Vector2 position = turnButton.Object.ToWorld(turnButton.Rect.Center);
        play.Tap(position, finger: 1);
        play.Finger(2, TouchPhase.Began, position);
        play.Tap("weapon", finger: 3);
        Assert.Equal(SCState.shoot_mode, Figure.State.Value);
    }

    /// <summary>Respawning resets the strength of the joints.</summary>
    [Fact]
    public void Player_can_go_limp_again_after_a_respawn()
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
            TestLevel.LeaveStage();
            play.Wait(0.2);
            Assert.Equal(JointsParamsState.strong_2_joint, Figure.physicsController.jointParamsState);
            play.Hold(Key.A, 0.1);
            Assert.Equal(JointsParamsState.weak_2_joint, Figure.physicsController.jointParamsState);
        }
    }

    [Fact]
    public void Only_the_top_controls_are_visible_and_work()
    {
        using Play play = TestLevel.Open();
        ControlScreen stageControls = Hud.CurrentScreen!;
        Assert.Equal([Hud.RagdollControls, stageControls], Hud.ControlScreensStack);
        Assert.False(Hud.RagdollControls.Root.Object.Active);
        play.Press(Key.Left);
        play.Frames(2);
        Assert.Equal(0, Figure.torqueInput);

        TestLevel.LeaveStage();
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
    public void Camera_shows_where_the_player_won_behind_the_end_screen()
    {
        using Play play = TestLevel.Open();
        TestLevel.LeaveStage();
        play.Wait(1);
        Vector2 cameraPosition = CameraFollow.inst!.Object.Position;
        GameSystem.inst.EndGameplay(GameResult.Win, new());
        Figure.physicsController.LimbsRbAction(static limb => limb.Object.Position += new Vector2(40, 0));
        play.Until(() => GameSystem.inst.IsEndScreenOpen);
        play.Wait(1);
        Assert.InRange(Vector2.Distance(cameraPosition, CameraFollow.inst.Object.Position), 0, 0.1f);
    }

    [Fact]
    public void Each_stunt_has_a_button_and_one_key_plays_them_in_turn()
    {
        using Play play = TestLevel.Open();
        TestLevel.LeaveStage();
        string[] names = ["stunt_flip_0", "stunt_caterpillar_0", "standing_idle"];
        var played = new List<string>();
        Figure.OnStuntPlayed += played.Add;
        Hud.RagdollControls.SetStunts([]);
        play.Hold(Key.Q, 0.1);
        Assert.Empty(played);
        Hud.RagdollControls.SetStunts([new() { Name = "another" }]);
        Hud.RagdollControls.SetStunts([.. names.Select(static name => new StuntInfoSO { Name = name })]);
        var buttons = new List<InGameStuntButton>();
        Hud.GetAllInChildren(buttons);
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

    /// <summary>If the game was in slow motion before the pause, it still is afterwards.</summary>
    [Fact]
    public void Pausing_stops_the_game_and_its_controls()
    {
        using Play play = TestLevel.Open();
        TestLevel.LeaveStage();
        Clock.SlowMotionScale = 0.025f;
        play.Hold(Key.Escape, 0.1);
        var screen = Scenes.First<PauseScreen>()!;
        double start = Clock.Now;
        play.Press(Key.Left);
        var alphas = new List<float>();
        for (int i = 0; i < 4; i++)
        {
            play.Until(() => Clock.RealNow % 1 is > 0.24 and < 0.26);
            alphas.Add(screen.BlinkGroup.Alpha);
            play.Until(() => Clock.RealNow % 1 is > 0.74 and < 0.76);
            alphas.Add(screen.BlinkGroup.Alpha);
        }
        Assert.Equal([1, 0, 1, 0, 1, 0, 1, 0], alphas.Select(static alpha => MathF.Round(alpha)));
        Assert.Equal((0, 0, start), (Clock.Scale, Figure.torqueInput, Clock.Now));
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.Equal((0.025f, -1, false), (Clock.Scale, Figure.torqueInput, ScreenManager.inst.TryGetScreen(typeof(PauseScreen), out _)));
    }

    [Fact]
    public void Blood_fades()
    {
        using Play play = TestLevel.Open();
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
    public void Stunts_unequipped_in_the_shop_lose_their_buttons()
    {
        using Play play = TestLevel.Open();
        play.Wait(0.2);
        play.Tap("shop");
        play.Wait(0.5);
        var buttons = new List<InGameStuntButton>();
        Hud.GetAllInChildren(buttons, includeInactive: true);
        Assert.Equal(2, buttons.Count);
        foreach (string stunt in new[] { "stunt_flip_0", "stunt_caterpillar_0" })
            Scenes.First<ShopScreen>()!.ChooseProduct(stunt);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.3);
        Hud.GetAllInChildren(buttons, includeInactive: true);
        Assert.Empty(buttons);
    }
}
