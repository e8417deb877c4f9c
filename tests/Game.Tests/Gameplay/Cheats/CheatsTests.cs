using Korvo.Stats;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Hud;
using Mirevale.LevelObjects.Props;
using Mirevale.Menus.Main;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Statistics;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Gameplay.Cheats;

public class CheatsTests
{
    /// <summary>For each control, the value to set, and how to tell whether it is saved and has taken effect.</summary>
    static readonly Dictionary<string, (string Value, Func<CheatsData, bool> IsSaved, Func<bool> IsApplied)> Controls = new()
    {
        ["Gravity"] = ("False", cheats => !cheats.Gravity, () => Physics.Gravity == default),
        ["Mutations"] = ("True", cheats => cheats.Mutations, () => Scenes.First<SEnemy>()!.controller.AppliedMutations),
        ["Knockback"] = ("250", cheats => cheats.Knockback == 2.5f, () => CheatsController.Current.Knockback == 2.5f),
        ["CameraSize"] = ("9999", cheats => cheats.CameraSize == 4, () => CameraFollow.inst!.cam.Size > 20),
        ["ShowFPS"] = ("True", cheats => cheats.ShowFPS, () => GameplayUI.inst.FpsText.Object.ActiveInScene),
        ["Fly"] = ("True", cheats => cheats.Fly, () => GameplayUI.inst.RagdollControls.FlyJoystick.Object.Active),
        ["TimeScale"] = ("4", cheats => cheats.TimeScale == 4, () => Clock.Scale == 4),
        ["SuperWeapons"] = ("True", cheats => cheats.SuperWeapons, () => CheatsController.Current.SuperWeapons),
        ["SuperGadgets"] = ("True", cheats => cheats.SuperGadgets, () => SPlayer.instance.gadgets.UseCount.Value == CheatsController.FancyNumber),
    };

    public static TheoryData<string> ControlNames => [.. Controls.Keys];

    [Theory, MemberData(nameof(ControlNames))]
    public void Cheats_apply_immediately_until_a_reset_or_a_level_not_yet_beaten(string control)
    {
        (string value, Func<CheatsData, bool> isSaved, Func<bool> isApplied) = Controls[control];
        using Play play = Start("Level15");
        Assert.False(isApplied());
        SetCheat(play, control, value);
        Assert.True(isSaved(Game.DataController.GetCheats()));
        play.Until(isApplied);

        OpenScreen(play).ResetCheatsButton.Click();
        Assert.False(isSaved(Game.DataController.GetCheats()) || CheatsController.Current.Enabled);
        CloseScreen(play);
        SetCheat(play, control, value);

        Game.LoadLevel("Level16").Forget();
        play.Until(() => Game.CurrentSceneName == "Level16" && Game.gameMode is { IsRunning: true });
        Assert.False(CheatsController.Current.Enabled);
        Assert.True(isSaved(Game.DataController.GetCheats()));   // for the next level the player has already beaten
    }

    [Fact]
    public void Gravity_cheats_end_with_the_level()
    {
        using Play play = Start("Level15");
        Vector2 gravity = Physics.Gravity;
        SetCheat(play, "Gravity", "False");
        Game.LoadMenu().Forget();
        play.Until(static () => Game.gameMode is GM_Menu { IsRunning: true });
        Assert.Equal(gravity, Physics.Gravity);
    }

    [Fact]
    public void Cheats_are_blocked_with_an_explanation_in_levels_not_yet_beaten()
    {
        using Play play = Start("Level01", wins: 0);
        CheatsScreen screen = OpenScreen(play);
        Assert.Contains(MFormat.Localize("Level.Name.Level01"), screen.BlockedText.Text);
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        Assert.False(screen.IsOpen || Clock.IsPaused || CheatsController.Current.Enabled);
    }

    /// <summary>At any speed, slow motion for aiming must start early enough.</summary>
    [Fact]
    public void Players_have_time_to_aim_even_at_double_speed()
    {
        using Play play = Start("Level01");
        SetCheat(play, "TimeScale", "2");
        play.Hold(Key.Space, 1.2);
        var stage = (RunStageController)LevelController.instance.CurrentStage.Value!;
        play.Until(() => stage.RunState.Value == RunStageController.RunStageState.IsInZone);
        play.Wait(1);
        Assert.Equal(RunStageController.RunStageState.IsInZone, stage.RunState.Value);
    }

    /// <summary>Players must stop soon after releasing the keys, and in the same place at any frame rate.</summary>
    [Fact]
    public void The_arrow_keys_control_flying()
    {
        Vector2[] restPositions = [.. new[] { 30, 60, 144 }.Select(static frameRate =>
        {
            using Play play = Start("Level01", frameRate: frameRate);
            SetCheat(play, "Fly", "True");
            Jump(play);
            play.Hold(Key.Up, 2);
            play.Hold(Key.Right, 2);
            Vector2 releasePosition = PlayerPosition;
            play.Wait(3);
            Vector2 restPosition = PlayerPosition;
            play.Wait(1);
            Assert.InRange(Vector2.Distance(releasePosition, restPosition), 1, 4);
            Assert.InRange(Vector2.Distance(restPosition, PlayerPosition), 0, 0.1f);
            play.Hold(Key.Down, 1.3);
            Assert.InRange(GetHeight("spine0") - GetHeight("head"), 0.3f, 1);   // upside down
            return restPosition;
        })];
        Assert.All(restPositions, restPosition => Assert.InRange(Vector2.Distance(restPosition, restPositions[0]), 0, 1));
    }

    /// <summary>Without cheats, this level only shows the shaft players fall through.</summary>
    [Fact]
    public void The_camera_follows_flying_players()
    {
        using Play play = Start("Level26");
        SetCheat(play, "Fly", "True");
        Jump(play);
        play.Hold(Key.Up, 2);
        play.Hold(Key.Right, 4);
        Assert.True(CameraFollow.inst!.IsWellInView(PlayerPosition));
    }

    /// <summary>Dials the code on a stage, in the air, on the ground, after another code, and when dead.</summary>
    [Theory]
    [InlineData("87825")]
    [InlineData("4653")]
    [InlineData("269")]
    [InlineData("227735")]
    public void Cheat_codes_never_disable_the_controls(string code)
    {
        using Play play = Start("Level15");
        SPlayer.instance.controller.SetMaxHealth(1e6f);   // so the player survives the guards
        OpenAndDial(play, code);
        Assert.NotNull(LevelController.instance.CurrentStage.Value);
        foreach (Action prepare in new Action[] { () => Jump(play), () => play.Wait(5), () => OpenAndDial(play, "87825") })
        {
            prepare();
            OpenAndDial(play, code);
            Assert.True(GameplayUI.inst.CurrentScreen!.Root.Object.ActiveInScene);
        }
        OpenScreen(play);
        SPlayer.instance.controller.Die();
        Dial(play, code);
    }

    /// <summary>Players don't have to wait until the phone has dialled. Incomplete codes are ignored.</summary>
    [Theory]
    [InlineData("269", true)]
    [InlineData("26", false)]
    public void Complete_codes_work_even_if_the_phone_is_closed_immediately(string code, bool isComplete)
    {
        using Play play = Start("Level15");
        OpenScreen(play);
        CheatCommands.Dial(code);
        CloseScreen(play);
        Assert.Equal(isComplete, Scenes.First<BaseProp>() != null);
    }

    [Fact]
    public void Dialling_does_not_close_the_screen_while_the_player_changes_settings()
    {
        using Play play = Start("Level15");
        CheatsScreen screen = OpenScreen(play);
        CheatCommands.Dial("269");
        for (int i = 0; i < 8; i++)
        {
            play.Tap(screen.GravityToggle.Object.Position);
            play.Wait(0.6);
        }
        Assert.True(screen.IsShown);
        play.Wait(4);
        Assert.False(screen.Exists());
    }

    static void SetCheat(Play play, string control, string value)
    {
        OpenScreen(play);
        CheatCommands.Set("Enabled", "True");
        CheatCommands.Set(control, value);
        CloseScreen(play);
    }

    static void CloseScreen(Play play)
    {
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
    }

    static void OpenAndDial(Play play, string code)
    {
        OpenScreen(play);
        Dial(play, code);
    }

    static void Dial(Play play, string code)
    {
        CheatCommands.Dial(code);
        play.Until(() => Scenes.First<CheatsScreen>() == null);
        play.Wait(1);
    }

    static CheatsScreen OpenScreen(Play play)
    {
        play.Hold(Key.C, 0.1);
        play.Until(() => Scenes.First<CheatsScreen>() is { IsShown: true });
        return Scenes.First<CheatsScreen>()!;
    }

    static void Jump(Play play)
    {
        play.Hold(Key.Space, 1);
        play.Hold(Key.Space, 0.1);
        play.Until(() => SPlayer.instance.controller.State.Value == SCState.physics);
    }

    static float GetHeight(string limb) => SPlayer.instance.controller.physicsController.GetPhysicsLimb(limb)!.t.Position.Y;

    static Vector2 PlayerPosition => SPlayer.instance.controller.GetCurrentRootT().Position;

    /// <summary>Starts a level for a player who has won enough levels to unlock cheats.</summary>
    static Play Start(string level, int wins = 1, int frameRate = 60)
    {
        Play play = Play.Start(new StartOptions { FrameRate = frameRate, DeveloperMode = true });
        StatManager.Instance.AddStat(EStat.LevelComplete, 5);
        LevelManager.Inst.GetLevelData(level).Wins = wins;
        Game.LoadLevel(level).Forget();
        play.Until(() => Game.CurrentSceneName == level && Game.gameMode is { IsRunning: true });
        play.Wait(0.5);
        return play;
    }
}
