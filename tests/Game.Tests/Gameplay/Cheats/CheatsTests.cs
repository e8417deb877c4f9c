using Korvo.Stats;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.LevelObjects.Props;
using Mirevale.Menus.Main;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Statistics;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Gameplay.Cheats;

public class CheatsTests
{
    /// <summary>By the name of the control: what it says in the save, and what it does in the running level.</summary>
    static readonly Dictionary<string, (string Value, Func<CheatsData, bool> IsSaved, Func<bool> IsFelt)> Controls = new()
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

    public static TheoryData<string> Names => [.. Controls.Keys];

    [Theory, MemberData(nameof(Names))]
    public void Each_control_counts_at_once_until_a_reset_or_a_level_never_won(string control)
    {
        (string value, Func<CheatsData, bool> isSaved, Func<bool> isFelt) = Controls[control];
        using Play play = Start("Level15");
        Assert.False(isFelt());
        Cheat(play, control, value);
        Assert.True(isSaved(Game.DataController.GetCheats()));
        play.Until(isFelt);

        Open(play).ResetCheatsButton.Click();
        Assert.False(isSaved(Game.DataController.GetCheats()) || CheatsController.Current.Enabled);
        Close(play);
        Cheat(play, control, value);

        Game.LoadLevel("Level16").Forget();
        play.Until(() => Game.CurrentSceneName == "Level16" && Game.gameMode is { IsRunning: true });
        Assert.False(CheatsController.Current.Enabled);
        Assert.True(isSaved(Game.DataController.GetCheats()));   // for the next level that he has won
    }

    [Fact]
    public void Outside_his_level_all_falls_as_ever()
    {
        using Play play = Start("Level15");
        Vector2 gravity = Physics.Gravity;
        Cheat(play, "Gravity", "False");
        Game.LoadMenu().Forget();
        play.Until(static () => Game.gameMode is GM_Menu { IsRunning: true });
        Assert.Equal(gravity, Physics.Gravity);
    }

    [Fact]
    public void Where_he_has_not_won_he_reads_why_and_nothing_changes()
    {
        using Play play = Start("Level01", wins: 0);
        CheatsScreen screen = Open(play);
        Assert.Contains(MFormat.Localize("Level.Name.Level01"), screen.BlockedText.Text);
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        Assert.False(screen.IsOpen || Clock.IsPaused || CheatsController.Current.Enabled);
    }

    /// <summary>Slow motion comes as soon for him as for who runs at the usual speed.</summary>
    [Fact]
    public void Twice_as_fast_he_still_has_time_to_aim()
    {
        using Play play = Start("Level01");
        Cheat(play, "TimeScale", "2");
        play.Hold(Key.Space, 1.2);
        var stage = (RunStageController)LevelController.instance.CurrentStage.Value!;
        play.Until(() => stage.RunState.Value == RunStageController.RunStageState.IsInZone);
        play.Wait(1);
        Assert.Equal(RunStageController.RunStageState.IsInZone, stage.RunState.Value);
    }

    /// <summary>Up, to the right, and he rests soon after the keys are let go, on any computer in the same place.</summary>
    [Fact]
    public void He_flies_where_the_arrows_point()
    {
        Vector2[] places = [.. new[] { 30, 60, 144 }.Select(static rate =>
        {
            using Play play = Start("Level01", rate: rate);
            Cheat(play, "Fly", "True");
            Leap(play);
            play.Hold(Key.Up, 2);
            play.Hold(Key.Right, 2);
            Vector2 letGo = Place;
            play.Wait(3);
            Vector2 rest = Place;
            play.Wait(1);
            Assert.InRange(Vector2.Distance(letGo, rest), 1, 4);
            Assert.InRange(Vector2.Distance(rest, Place), 0, 0.1f);
            play.Hold(Key.Down, 1.3);
            Assert.InRange(Height("spine0") - Height("head"), 0.3f, 1);   // head first
            return rest;
        })];
        Assert.All(places, place => Assert.InRange(Vector2.Distance(place, places[0]), 0, 1));
    }

    /// <summary>Who falls there sees only the shaft.</summary>
    [Fact]
    public void He_is_seen_wherever_he_flies()
    {
        using Play play = Start("Level26");
        Cheat(play, "Fly", "True");
        Leap(play);
        play.Hold(Key.Up, 2);
        play.Hold(Key.Right, 4);
        Assert.True(CameraFollow.inst!.IsWellInView(Place));
    }

    /// <summary>On a stage, in flight, lying, on what another code brought, and dead.</summary>
    [Theory]
    [InlineData("87825")]
    [InlineData("4653")]
    [InlineData("269")]
    [InlineData("227735")]
    public void Whatever_he_does_a_code_leaves_him_in_control(string code)
    {
        using Play play = Start("Level15");
        SPlayer.instance.controller.SetMaxHealth(1e6f);   // there are guards
        Dial(play, code);
        Assert.NotNull(LevelController.instance.CurrentStage.Value);
        foreach (Action before in new Action[] { () => Leap(play), () => play.Wait(5), () => Dial(play, "87825") })
        {
            before();
            Dial(play, code);
            Assert.True(GameplayUI.inst.CurrentScreen!.Root.Object.ActiveInScene);
        }
        Open(play);
        SPlayer.instance.controller.Die();
        Call(play, code);
    }

    /// <summary>He needn't wait until it is dialed; what is no whole code is forgotten.</summary>
    [Theory]
    [InlineData("269", true)]
    [InlineData("26", false)]
    public void A_code_counts_for_who_closes_the_phone_at_once(string code, bool counts)
    {
        using Play play = Start("Level15");
        Open(play);
        CheatCommands.Dial(code);
        Close(play);
        Assert.Equal(counts, Scenes.First<BaseProp>() != null);
    }

    static void Cheat(Play play, string control, string value)
    {
        Open(play);
        CheatCommands.Set("Enabled", "True");
        CheatCommands.Set(control, value);
        Close(play);
    }

    static void Close(Play play)
    {
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
    }

    static void Dial(Play play, string code)
    {
        Open(play);
        Call(play, code);
    }

    static void Call(Play play, string code)
    {
        CheatCommands.Dial(code);
        play.Until(() => Scenes.First<CheatsScreen>() == null);
        play.Wait(1);
    }

    static CheatsScreen Open(Play play)
    {
        play.Hold(Key.C, 0.1);
        play.Until(() => Scenes.First<CheatsScreen>() is { IsShown: true });
        return Scenes.First<CheatsScreen>()!;
    }

    static void Leap(Play play)
    {
        play.Hold(Key.Space, 1);
        play.Hold(Key.Space, 0.1);
        play.Until(() => SPlayer.instance.controller.State.Value == SCState.physics);
    }

    static float Height(string limb) => SPlayer.instance.controller.physicsController.GetPhysicsLimb(limb)!.t.Position.Y;

    static Vector2 Place => SPlayer.instance.controller.GetCurrentRootT().Position;

    /// <summary>For somebody who has won so often that he may cheat.</summary>
    static Play Start(string level, int wins = 1, int rate = 60)
    {
        Play play = Play.Start(new StartOptions { FrameRate = rate, DeveloperMode = true });
        StatManager.Instance.AddStat(EStat.LevelComplete, 5);
        LevelManager.Inst.GetLevelData(level).Wins = wins;
        Game.LoadLevel(level).Forget();
        play.Until(() => Game.CurrentSceneName == level && Game.gameMode is { IsRunning: true });
        play.Wait(0.5);
        return play;
    }
}
