using Mirevale.Economy;
using Mirevale.Economy.Prices;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Jump;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Hud;
using Mirevale.Hud.Tutorial;
using Mirevale.Menus.Shop;
using Mirevale.Tests.Gameplay;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Text;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Hud.Tutorial;

public class TutorialTests
{
    static readonly Key[] OtherKeys = [Key.Left, Key.Right, Key.Up, Key.R, Key.Q, Key.W, Key.E, Key.F, Key.Escape], AllKeys = [.. OtherKeys, Key.Space, Key.Enter];

    static RunStageController RunUp => Scenes.First<RunStageController>()!;
    static bool HasWon => GameSystem.inst.Result == GameResult.Win;

    [Theory]
    [InlineData(true, 30)]
    [InlineData(true, 60)]
    [InlineData(false, 60)]
    [InlineData(false, 144)]
    [InlineData(false, 5)]      // a busy machine
    public void Whoever_follows_the_hints_wins_within_half_a_minute(bool byMouse, int rate)
    {
        using Play play = Open(rate);
        FollowHints(play, byMouse, within: 30);
    }

    /// <summary>The cart only rolls for hips in the hay.</summary>
    [Theory]
    [InlineData(25.18f, 1.97f, 105)]
    [InlineData(25.14f, 2.01f, 133)]
    [InlineData(28.45f, 2.62f, 79)]
    public void The_lesson_goes_on_for_a_player_who_lands_across_a_wall_of_the_hay_cart(float x, float y, float turn)
    {
        using Play play = Open();
        play.Hold(Key.Space, 1.1);
        play.Until(() => IsSeen("AimLeft"));
        play.Hold(Key.Left, 0.5);
        play.Until(() => IsSeen("Jump"));
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        Vector2 chest = SPlayer.instance.controller.GetCurrentRootT().Position;
        SPlayer.instance.controller.physicsController.LimbsRbAction(limb =>
        {
            limb.Object.Position = new Vector2(x, y) + Geometry.Rotate(limb.Object.Position - chest, turn);
            limb.Object.Angle += turn;
            limb.Velocity = default;
        });
        play.Until(static () => LevelController.instance.CurrentStage.Value != null, within: 10);
    }

    /// <summary>From 1 to 1.25 seconds: the end of his first lesson falls on any moment between two looks for the next.</summary>
    [Fact]
    public void However_long_he_has_held_he_is_told_at_the_edge_how_to_aim()
    {
        using Play play = Open();
        for (int frames = 60; frames <= 75; frames++)
        {
            play.Hold(Key.Space, frames / 60d);
            play.Until(() => RunUp.RunState.Value == RunStageController.RunStageState.IsInZone);
            play.Wait(0.3);
            Assert.Equal((frames, MFormat.Localize("hint.aim")), (frames, HintScreen.CurrentText));
            GameSystem.inst.ForgiveFall();
            play.Until(() => IsSeen("Run"));
            play.Wait(0.3);
        }
    }

    /// <summary>He has learnt to aim by then, so the buttons for that are hidden.</summary>
    [Fact]
    public void Whoever_dies_and_goes_on_is_still_taught()
    {
        using Play play = Open();
        play.Hold(Key.Space, 1.1);
        play.Until(() => IsSeen("AimLeft"));
        play.Hold(Key.Left, 0.5);
        play.Until(() => IsSeen("Jump"));
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        SPlayer.instance.controller.Die();
        play.Wait(1);
        GameSystem.inst.Respawn();
        GameplayUI.inst.Show(true);
        play.Until(() => IsSeen("Run"));
        play.Wait(0.3);
        Assert.Equal(MFormat.Localize("hint.hold_again"), HintScreen.CurrentText);
        FollowHints(play, byMouse: false, within: 30);
    }

    /// <summary>Keys and clicks anywhere, as of a small child.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Nobody_gets_stuck_whatever_he_tries(int seed)
    {
        using Play play = Open();
        var dice = new Random(seed);
        for (double end = Clock.RealNow + 60; Clock.RealNow < end && !HasWon;)
            if (dice.Next(2) == 0)
                play.Hold(dice.GetItems(AllKeys, 1)[0], dice.NextDouble());
            else
                Click(play, new Vector2(dice.NextSingle(), dice.NextSingle()) * App.Size, dice.NextDouble());
        if (!HasWon)
            FollowHints(play, byMouse: true, within: 45);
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

    /// <summary>Each of his short flights brings the edge nearer.</summary>
    [Fact]
    public void Whoever_only_taps_the_keys_wins_too()
    {
        using Play play = Open();
        FollowHints(play, byMouse: false, within: 60, charge: 0.05);
    }

    [Fact]
    public void Only_what_the_lesson_names_can_be_used()
    {
        using Play play = Open();
        TryAllElse(play);
        Assert.Equal((GameState.BeforeGameplay, false), (GameSystem.inst.State, Clock.IsPaused));

        Use(play, "Run", Key.Space, byMouse: true, 1.1);
        play.Until(() => IsSeen("AimLeft"));
        Assert.False(IsSeen("Jump"));
        play.Hold(Key.Space, 0.1);
        Assert.Equal((RunStageController.RunStageState.IsInZone, 15), (RunUp.RunState.Value, RunUp.JumpAngle));

        play.Finger(0, TouchPhase.Began, Place("AimLeft"));
        play.Finger(0, TouchPhase.Ended, App.Size / 2);
        float angle = RunUp.JumpAngle;
        play.Wait(0.3);
        Assert.Equal(angle, RunUp.JumpAngle);

        play.Hold(Key.Left, 2);
        angle = RunUp.JumpAngle;
        TryAllElse(play);
        Assert.Equal((RunStageController.RunStageState.IsInZone, angle), (RunUp.RunState.Value, RunUp.JumpAngle));
    }

    [Fact]
    public void Its_first_step_is_told_before_its_start()
    {
        using Play play = Play.Start();
        List<string> told = ToldEvents.Listen();
        Game.LoadScene(Game.TutorialScene).Forget();
        play.Until(static () => TutorialSystem.IsTutorial && Game.gameMode is { IsRunning: true });
        Assert.Equal(["StepStarted", "Start"], told.Where(static line => line.StartsWith("OnTutorialEvent")).Select(static line => line.Split("Type = ")[1].Split(',')[0]));
    }

    /// <summary>Time nearly stands still then.</summary>
    [Fact]
    public void A_minute_after_the_first_step_the_lesson_can_be_skipped()
    {
        using Play play = Open();
        Use(play, "Run", Key.Space, byMouse: false, 0.1);
        play.Wait(59);
        Assert.Throws<PlayFailedException>(() => play.Tap("Tutorial.Skip"));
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
        play.Tap("Yes", within: 1);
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

    /// <summary>The way out of the lesson makes room for it.</summary>
    [Fact]
    public void A_lesson_can_lead_through_the_shop_and_dialogs()
    {
        using Play play = Open();
        TutorialView view = Scenes.First<TutorialSystem>()!.View;
        var told = new List<string>();
        EventManager.instance.AddListener<TutorialEvent>(e => told.Add(e.eventName));
        UIContainer shop = ScreenManager.inst.Create(new ShopScreenData())!;
        play.Wait(0.5);
        Assert.False(view.SkipCanvasGroup.Object.Active);
        Click("ProductButton_weapon.Gun_1");
        shop.Hide();
        play.Wait(0.5);
        Assert.True(view.SkipCanvasGroup.Object.Active);
        Assert.Equal(["ShopOpen", "ShopProductSelect_weapon.Gun_1", "ShopClose"], told);

        view.SkipButton.Click();
        play.Wait(0.5);
        Click("MessageScreenButton_1");
        Assert.True(HasWon);

        static void Click(string tag) => TutorialObjectTag.Find(tag)!.Get<MButton>()!.Click();
    }

    /// <summary>Unless it is his from the beginning, as it usually is.</summary>
    [Theory]
    [InlineData(ShopProductState.Locked, 70, 170)]
    [InlineData(ShopProductState.Locked, 100, 100)]
    [InlineData(ShopProductState.Unlocked, 70, 70)]
    public void Nobody_is_too_poor_for_his_first_weapon(ShopProductState state, int has, int gets)
    {
        using Play play = Play.Start();
        Game.Config<ProductPricesRemoteConfig>().Prices["weapon.Gun_0"] = new() { Currencies = [new(CurrencyType.Money, 100)] };
        Game.DataController.GetProductData("weapon.Gun_0")!.State = state;
        EconomyManager.Inst.Set(new(CurrencyType.Money, has));
        Game.LoadScene(Game.TutorialScene).Forget();
        play.Until(static () => TutorialSystem.IsTutorial && Game.gameMode is { IsRunning: true });
        Assert.Equal(gets, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
    }

    [Fact]
    public void Thirty_falls_leave_nothing_behind()
    {
        using Play play = Open();
        (int, int, int) afterTwo = default;
        for (int i = 1; i <= 30; i++)
        {
            play.Hold(Key.Space, 0.1);
            play.Until(() => IsSeen("AimLeft"));
            GameSystem.inst.ForgiveFall();
            play.Until(() => IsSeen("Run"));
            play.Wait(0.3);
            if (i == 2)
                afterTwo = WhatIsThere();
        }
        Assert.Equal(afterTwo, WhatIsThere());

        static (int, int, int) WhatIsThere() => (GameCommands.ObjectCount, GameCommands.ListenerCount, GameCommands.PendingTaskCount);
    }

    static Play Open(int rate = 60)
    {
        Play play = Play.Start(new StartOptions { Scene = "Tutorial_New", FrameRate = rate });
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(1);
        return play;
    }

    /// <summary>Looks for a second at what is offered, then does it.</summary>
    static void FollowHints(Play play, bool byMouse, double within, double charge = 1.1)
    {
        for (double end = Clock.RealNow + within; !HasWon;)
        {
            Assert.InRange(Clock.RealNow, 0, end);
            play.Wait(1);
            if (IsSeen("Run"))
                Use(play, "Run", Key.Space, byMouse, charge);
            else if (IsSeen("AimLeft"))
                Use(play, "AimLeft", Key.Left, byMouse, 0.5);
            else if (IsSeen("Jump"))
                Use(play, "Jump", Key.Space, byMouse, 0.1);
            else if (LevelController.instance.CurrentStage.Value is JumpStageController)
            {
                play.Wait(0.2);
                play.Tap("jump");
            }
        }
    }

    static void Use(Play play, string tag, Key key, bool byMouse, double seconds)
    {
        if (!byMouse)
        {
            play.Hold(key, seconds);
            return;
        }
        Click(play, Place(tag), seconds);
    }

    static void Click(Play play, Vector2 at, double seconds)
    {
        play.Finger(0, TouchPhase.Moved, at);
        play.Finger(0, TouchPhase.Began, at);
        play.Wait(seconds);
        play.Finger(0, TouchPhase.Ended, at);
    }

    static void TryAllElse(Play play)
    {
        foreach (Key key in OtherKeys)
            play.Hold(key, 0.1);
        play.Tap(App.Size / 2);
    }

    static bool IsSeen(string tag) => Part(tag)?.GetInChildren<Graphic>() != null;

    static Vector2 Place(string tag) => Part(tag)!.Object.ToWorld(Part(tag)!.Rect.Center);

    static UiRect? Part(string tag)
    {
        var tags = new List<TutorialObjectTag>();
        Scenes.All(tags, includeInactive: true);
        return tags.Find(one => one.Tag == tag)?.Get<UiRect>();
    }
}
