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
    [InlineData(false, 5)]   // a very slow PC
    public void Following_the_hints_wins_within_30_seconds(bool byMouse, int frameRate)
    {
        using Play play = Open(frameRate);
        FollowHints(play, byMouse, within: 30);
    }

    /// <summary>The cart doesn't move until the player's hips are in the hay.</summary>
    [Theory]
    [InlineData(25.18f, 1.97f, 105)]
    [InlineData(25.14f, 2.01f, 133)]
    [InlineData(28.45f, 2.62f, 79)]
    public void Landing_across_the_wall_of_the_hay_cart_continues_the_tutorial(float x, float y, float angle)
    {
        using Play play = Open();
        play.Hold(Key.Space, 1.1);
        play.Until(() => IsVisible("AimLeft"));
        play.Hold(Key.Left, 0.5);
        play.Until(() => IsVisible("Jump"));
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        Vector2 chest = SPlayer.instance.controller.GetCurrentRootT().Position;
        SPlayer.instance.controller.physicsController.LimbsRbAction(limb =>
        {
            limb.Object.Position = new Vector2(x, y) + Geometry.Rotate(limb.Object.Position - chest, angle);
            limb.Object.Angle += angle;
            limb.Velocity = default;
        });
        play.Until(static () => LevelController.instance.CurrentStage.Value != null, within: 10);
    }

    /// <summary>The rope and the hay must stop players wherever and however fast they arrive.</summary>
    [Theory]
    [InlineData(3, 16)]
    [InlineData(5, 16)]
    [InlineData(6.5f, 13)]
    public void Ringing_the_bell_at_any_height_leads_into_the_hay_cart(float height, float speed)
    {
        using Play play = Open();
        play.Hold(Key.Space, 1.1);
        play.Until(() => IsVisible("AimLeft"));
        play.Hold(Key.Left, 0.5);
        play.Until(() => IsVisible("Jump"));
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        Vector2 offset = new Vector2(25, height) - SPlayer.instance.controller.GetCurrentRootT().Position;
        SPlayer.instance.controller.physicsController.LimbsRbAction(limb => (limb.Object.Position, limb.Velocity) = (limb.Object.Position + offset, new(speed, 2)));
        play.Until(static () => LevelController.instance.CurrentStage.Value != null, within: 10);
        Assert.IsType<JumpStageController>(LevelController.instance.CurrentStage.Value);
    }

    /// <summary>The tutorial only looks for its next step every 0.1 seconds, so this tries a range of timings, one frame apart.</summary>
    [Fact]
    public void Aim_hint_appears_however_long_the_run_button_was_held()
    {
        using Play play = Open();
        for (int frames = 60; frames <= 75; frames++)
        {
            play.Hold(Key.Space, frames / 60d);
            play.Until(() => RunUp.RunState.Value == RunStageController.RunStageState.IsInZone);
            play.Wait(0.3);
            Assert.Equal((frames, MFormat.Localize("hint.aim")), (frames, HintScreen.CurrentText));
            GameSystem.inst.ForgiveFall();
            play.Until(() => IsVisible("Run"));
            play.Wait(0.3);
        }
    }

    /// <summary>The aim buttons stay hidden, because the player has already learnt to aim.</summary>
    [Fact]
    public void Tutorial_continues_after_a_respawn()
    {
        using Play play = Open();
        play.Hold(Key.Space, 1.1);
        play.Until(() => IsVisible("AimLeft"));
        play.Hold(Key.Left, 0.5);
        play.Until(() => IsVisible("Jump"));
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        SPlayer.instance.controller.Die();
        play.Wait(1);
        GameSystem.inst.Respawn();
        GameplayUI.inst.Show(true);
        play.Until(() => IsVisible("Run"));
        play.Wait(0.3);
        Assert.Equal(MFormat.Localize("hint.almost"), HintScreen.CurrentText);
        FollowHints(play, byMouse: false, within: 30);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Random_input_never_leaves_the_player_stuck(int seed)
    {
        using Play play = Open();
        var random = new Random(seed);
        for (double end = Clock.RealNow + 60; Clock.RealNow < end && !HasWon;)
            if (random.Next(2) == 0)
                play.Hold(random.GetItems(AllKeys, 1)[0], random.NextDouble());
            else
                Click(play, new Vector2(random.NextSingle(), random.NextSingle()) * App.Size, random.NextDouble());
        if (!HasWon)
            FollowHints(play, byMouse: true, within: 45);
    }

    /// <summary>Seed 0 clicks the main button quickly. The others hold Space for random lengths of time.</summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 60)]
    [InlineData(2, 60)]
    public void Main_button_alone_does_not_win_the_tutorial(int seed, int presses)
    {
        using Play play = Open();
        var random = new Random(seed);
        for (int i = 0; i < presses; i++)
            if (seed == 0)
                Use(play, "Run", Key.Space, byMouse: true, 0.02);
            else
            {
                play.Hold(Key.Space, random.NextDouble() * 1.5);
                play.Wait(random.NextDouble());
            }
        play.Wait(60);
        Assert.False(HasWon);
    }

    /// <summary>Each time a jump falls short, another jetty shortens the gap, up to three times.</summary>
    [Fact]
    public void Short_key_presses_are_enough_to_win()
    {
        using Play play = Open();
        FollowHints(play, byMouse: false, within: 60, charge: 0.05);
    }

    [Fact]
    public void Only_controls_the_tutorial_points_at_can_be_used()
    {
        using Play play = Open();
        TryOtherControls(play);
        Assert.Equal((GameState.BeforeGameplay, false), (GameSystem.inst.State, Clock.IsPaused));

        Use(play, "Run", Key.Space, byMouse: true, 1.1);
        play.Until(() => IsVisible("AimLeft"));
        Assert.False(IsVisible("Jump"));
        play.Hold(Key.Space, 0.1);
        Assert.Equal((RunStageController.RunStageState.IsInZone, 15), (RunUp.RunState.Value, RunUp.JumpAngle));

        play.Finger(0, TouchPhase.Began, GetCenter("AimLeft"));
        play.Finger(0, TouchPhase.Ended, App.Size / 2);
        float angle = RunUp.JumpAngle;
        play.Wait(0.3);
        Assert.Equal(angle, RunUp.JumpAngle);

        play.Hold(Key.Left, 2);
        angle = RunUp.JumpAngle;
        TryOtherControls(play);
        Assert.Equal((RunStageController.RunStageState.IsInZone, angle), (RunUp.RunState.Value, RunUp.JumpAngle));
    }

    [Fact]
    public void First_step_is_reported_before_the_start()
    {
        using Play play = Play.Start();
        List<string> events = GameEventRecorder.Start();
        Game.LoadScene(Game.TutorialScene).Forget();
        play.Until(static () => TutorialSystem.IsTutorial && Game.gameMode is { IsRunning: true });
        Assert.Equal(["StepStarted", "Start"], events.Where(static line => line.StartsWith("OnTutorialEvent")).Select(static line => line.Split("Type = ")[1].Split(',')[0]));
    }

    [Fact]
    public void Tutorial_can_be_skipped_a_minute_after_the_first_step()
    {
        using Play play = Open();
        Use(play, "Run", Key.Space, byMouse: false, 0.1);
        play.Wait(59);
        Assert.Throws<PlayFailedException>(() => play.Tap("Tutorial.Skip"));
        play.Wait(3);
        Assert.InRange(Clock.Scale, 0, 0.01);   // aiming almost stops time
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
    public void Winning_the_tutorial_closes_the_skip_dialog()
    {
        using Play play = Open();
        Scenes.First<TutorialSystem>()!.View.SkipButton.Click();
        play.Wait(0.5);
        GameSystem.inst.ForceFinishGame(GameResult.Win);
        play.Wait(1);
        Assert.False(ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _));
        Assert.Equal(1, Game.Data.Gameplay.Levels.Sum(static level => level.Wins));
    }

    /// <summary>The skip button is hidden while the shop is open.</summary>
    [Fact]
    public void Tutorials_can_lead_through_the_shop_and_dialogs()
    {
        using Play play = Open();
        TutorialView view = Scenes.First<TutorialSystem>()!.View;
        var events = new List<string>();
        EventManager.instance.AddListener<TutorialEvent>(e => events.Add(e.eventName));
        UIContainer shop = ScreenManager.inst.Create(new ShopScreenData())!;
        play.Wait(0.5);
        Assert.False(view.SkipCanvasGroup.Object.Active);
        Click("ProductButton_weapon.Gun_1");
        shop.Hide();
        play.Wait(0.5);
        Assert.True(view.SkipCanvasGroup.Object.Active);
        Assert.Equal(["ShopOpen", "ShopProductSelect_weapon.Gun_1", "ShopClose"], events);

        view.SkipButton.Click();
        play.Wait(0.5);
        Click("MessageScreenButton_1");
        Assert.True(HasWon);

        static void Click(string tag) => TutorialObjectTag.Find(tag)!.Get<MButton>()!.Click();
    }

    /// <summary>Players only receive money if the weapon isn't already unlocked, which it usually is.</summary>
    [Theory]
    [InlineData(ShopProductState.Locked, 70, 170)]
    [InlineData(ShopProductState.Locked, 100, 100)]
    [InlineData(ShopProductState.Unlocked, 70, 70)]
    public void Players_can_always_afford_their_first_weapon(ShopProductState state, int initialMoney, int expectedMoney)
    {
        using Play play = Play.Start();
        Game.Config<ProductPricesRemoteConfig>().Prices["weapon.Gun_0"] = new() { Currencies = [new(CurrencyType.Money, 100)] };
        Game.DataController.GetProductData("weapon.Gun_0")!.State = state;
        EconomyManager.Inst.Set(new(CurrencyType.Money, initialMoney));
        Game.LoadScene(Game.TutorialScene).Forget();
        play.Until(static () => TutorialSystem.IsTutorial && Game.gameMode is { IsRunning: true });
        Assert.Equal(expectedMoney, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
    }

    [Fact]
    public void Thirty_falls_leak_nothing()
    {
        using Play play = Open();
        (int, int, int) countsAfterTwoFalls = default;
        for (int i = 1; i <= 30; i++)
        {
            play.Hold(Key.Space, 0.1);
            play.Until(() => IsVisible("AimLeft"));
            GameSystem.inst.ForgiveFall();
            play.Until(() => IsVisible("Run"));
            play.Wait(0.3);
            if (i == 2)
                countsAfterTwoFalls = GetCounts();
        }
        Assert.Equal(countsAfterTwoFalls, GetCounts());

        static (int, int, int) GetCounts() => (GameCommands.ObjectCount, GameCommands.ListenerCount, GameCommands.PendingTaskCount);
    }

    static Play Open(int frameRate = 60)
    {
        Play play = Play.Start(new StartOptions { Scene = "Tutorial_New", FrameRate = frameRate });
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(1);
        return play;
    }

    /// <summary>Waits a second after each hint, then uses the control it points at.</summary>
    static void FollowHints(Play play, bool byMouse, double within, double charge = 1.1)
    {
        for (double end = Clock.RealNow + within; !HasWon;)
        {
            Assert.InRange(Clock.RealNow, 0, end);
            play.Wait(1);
            if (IsVisible("Run"))
                Use(play, "Run", Key.Space, byMouse, charge);
            else if (IsVisible("AimLeft"))
                Use(play, "AimLeft", Key.Left, byMouse, 0.5);
            else if (IsVisible("Jump"))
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
        Click(play, GetCenter(tag), seconds);
    }

    static void Click(Play play, Vector2 position, double seconds)
    {
        play.Finger(0, TouchPhase.Moved, position);
        play.Finger(0, TouchPhase.Began, position);
        play.Wait(seconds);
        play.Finger(0, TouchPhase.Ended, position);
    }

    static void TryOtherControls(Play play)
    {
        foreach (Key key in OtherKeys)
            play.Hold(key, 0.1);
        play.Tap(App.Size / 2);
    }

    static bool IsVisible(string tag) => FindRect(tag)?.GetInChildren<Graphic>() != null;

    static Vector2 GetCenter(string tag) => FindRect(tag)!.Object.ToWorld(FindRect(tag)!.Rect.Center);

    static UiRect? FindRect(string tag)
    {
        var tags = new List<TutorialObjectTag>();
        Scenes.All(tags, includeInactive: true);
        return tags.Find(candidate => candidate.Tag == tag)?.Get<UiRect>();
    }
}
