using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Hud.Tutorial;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Hud;

public class TutorialTests
{
    static readonly Key[] OtherKeys = [Key.Left, Key.Right, Key.Up, Key.R, Key.Q, Key.W, Key.E, Key.F, Key.Escape];

    static RunStageController RunUp => Scenes.First<RunStageController>()!;
    static bool HasWon => GameSystem.inst.Result == GameResult.Win;

    [Theory]
    [InlineData(true, 60)]
    [InlineData(false, 60)]
    [InlineData(true, 30)]
    public void Whoever_follows_the_hints_wins_within_half_a_minute(bool byMouse, int rate)
    {
        using Play play = Open(rate);
        double began = Clock.RealNow;
        Use(play, "Run", Key.Space, byMouse, 1.1);
        play.Until(() => IsSeen("AimLeft"));
        play.Wait(2);
        Use(play, "AimLeft", Key.Left, byMouse, 1);
        Assert.InRange(RunUp.JumpAngle, 40, 50);
        Use(play, "Jump", Key.Space, byMouse, 0.1);
        play.Until(() => LevelController.instance.CurrentStage.Value is { Object.Name: "jump" });
        play.Wait(2);
        play.Tap("jump");
        play.Until(() => HasWon);
        Assert.InRange(Clock.RealNow - began, 10, 30);
    }

    /// <summary>Quick clicks on the yellow button, and the space bar at random.</summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 60)]
    [InlineData(2, 60)]
    public void Nobody_wins_by_the_yellow_button_alone(int seed, int presses)
    {
        using Play play = Open();
        var dice = new Random(seed);
        for (int i = 0; i < presses; i++)
            if (seed == 0)
                Use(play, "Run", Key.Space, byMouse: true, 0.02);
            else
            {
                play.Hold(Key.Space, dice.NextDouble() * 1.5);
                play.Wait(dice.NextDouble());
            }
        play.Wait(60);
        Assert.False(HasWon);
    }

    [Fact]
    public void Only_what_the_lesson_names_can_be_used()
    {
        using Play play = Open();
        TryAllElse(play);
        Assert.Equal((GameState.BeforeGameplay, false), (GameSystem.inst.State, Clock.IsHeld));

        Use(play, "Run", Key.Space, byMouse: true, 1.1);
        play.Until(() => IsSeen("Jump"));
        Vector2 jump = Place("Jump");
        play.Tap(jump);
        play.Hold(Key.Space, 0.1);
        Assert.Equal((RunStageController.RunStageState.IsInZone, 15), (RunUp.RunState.Value, RunUp.JumpAngle));

        play.Finger(0, TouchPhase.Began, Place("AimRight"));
        play.Finger(0, TouchPhase.Ended, jump);
        float angle = RunUp.JumpAngle;
        play.Wait(0.3);
        Assert.Equal(angle, RunUp.JumpAngle);

        play.Hold(Key.Left, 2);
        angle = RunUp.JumpAngle;
        TryAllElse(play);
        Assert.Equal((RunStageController.RunStageState.IsInZone, angle), (RunUp.RunState.Value, RunUp.JumpAngle));
    }

    /// <summary>Time nearly stands still then.</summary>
    [Fact]
    public void A_minute_after_the_first_step_the_lesson_can_be_skipped()
    {
        using Play play = Open();
        Use(play, "Run", Key.Space, byMouse: false, 0.1);
        play.Wait(59);
        Assert.Throws<PlayFailed>(() => play.Tap("Tutorial.Skip"));
        play.Wait(3);
        Assert.InRange(Clock.Scale, 0, 0.01);
        play.Tap("Tutorial.Skip");
        play.Wait(0.5);
        play.Tap("No");
        play.Wait(0.5);
        play.Hold(Key.Left, 1);
        Assert.InRange(RunUp.JumpAngle, 40, 50);
        play.Tap("Tutorial.Skip");
        play.Wait(0.5);
        play.Tap("Yes");
        play.Wait(0.5);
        Assert.True(HasWon);
    }

    [Fact]
    public void The_question_whether_to_skip_goes_when_the_lesson_is_won()
    {
        using Play play = Open();
        Scenes.First<TutorialSystem>()!.View.SkipButton.Click();
        play.Wait(0.5);
        GameSystem.inst.ForceFinishGame(GameResult.Win);
        play.Wait(1);
        Assert.False(ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _));
        Assert.Equal(1, Game.Data.Gameplay.Levels.Sum(static level => level.Wins));
    }

    [Fact]
    public void Thirty_falls_leave_nothing_behind()
    {
        using Play play = Open();
        (int, int, int) afterTwo = default;
        for (int i = 1; i <= 30; i++)
        {
            play.Hold(Key.Space, 0.1);
            play.Until(() => IsSeen("Jump"));
            GameSystem.inst.ForgiveFall();
            play.Until(() => IsSeen("Run"));
            play.Wait(0.3);
            if (i == 2)
                afterTwo = WhatIsThere();
        }
        Assert.Equal(afterTwo, WhatIsThere());

        static (int, int, int) WhatIsThere() => (ScriptWords.LiveObjects, ScriptWords.Listeners, ScriptWords.Waiting);
    }

    static Play Open(int rate = 60)
    {
        Play play = Play.Start(new StartOptions { Scene = "Tutorial_New", Rate = rate, Developer = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(1);
        return play;
    }

    static void Use(Play play, string tag, Key key, bool byMouse, double seconds)
    {
        if (!byMouse)
        {
            play.Hold(key, seconds);
            return;
        }
        Vector2 place = Place(tag);
        play.Finger(0, TouchPhase.Moved, place);
        play.Finger(0, TouchPhase.Began, place);
        play.Wait(seconds);
        play.Finger(0, TouchPhase.Ended, place);
    }

    static void TryAllElse(Play play)
    {
        foreach (Key key in OtherKeys)
            play.Hold(key, 0.1);
        play.Tap(App.Size / 2);
    }

    static bool IsSeen(string tag) => Part(tag)?.Below<Graphic>() != null;

    static Vector2 Place(string tag) => Part(tag)!.Object.ToWorld(Part(tag)!.Rect.Center);

    static UiRect? Part(string tag)
    {
        var tags = new List<TutorialObjectTag>();
        Scenes.All(tags, inactive: true);
        return tags.Find(one => one.Tag == tag)?.Get<UiRect>();
    }
}
