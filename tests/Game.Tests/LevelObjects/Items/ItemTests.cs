using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Items;
using Mirevale.Tests.Gameplay.Stages;

namespace Mirevale.Tests.LevelObjects.Items;

public class ItemTests
{
    static readonly Template BanknoteDrop = Assets.Get<Template>("Prefabs/LevelObjects/BanknoteDrop")!;

    const int BanknoteValue = 2;

    static MapItemController Items => LevelController.instance.MapItemController;

    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static Vector2 PlayerPosition => StageLevel.Player.GetCurrentRootT().Position;

    /// <summary>The player wins right after touching the items, which also pays out the one that was still waiting.</summary>
    [Fact]
    public void Ducks_can_be_found_once_but_banknotes_come_back()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { Scene = "Test_Items", DataFolder = Files.Data, DeveloperMode = true };
        using (Play play = StageLevel.Start(options))
        {
            Assert.Equal("Banknote Banknote Duck GiftDuck late", DescribeItems());
            int money = Money;
            foreach (MapItem item in FindItems().Where(static item => !item.AutoCollect))
                item.Object.Position = PlayerPosition;
            play.Frames(1);
            Assert.Equal((money + 100 + 2 * BanknoteValue, ShopProductState.Unlocked), (Money, Game.DataController.GetProductData("prop.Snowman")!.State));
            GameSystem.ForceWin();
            play.Frames(1);
            Assert.Equal((money + 100 + 3 * BanknoteValue, 100 + 3 * BanknoteValue), (Money, GetCollectedMoney()));
            GameSystem.inst.RestartLevel();
            play.Frames(2);
            play.Until(() => Game.gameMode is { IsRunning: true });
            Assert.Equal("Banknote Banknote late", DescribeItems());
        }
        using Play next = StageLevel.Start(options);
        Assert.Equal("Banknote Banknote late", DescribeItems());
    }

    /// <summary>Hats have no colliders, so a duck above the head only touches the hat.</summary>
    [Fact]
    public void Ducks_are_found_with_the_top_of_a_hat()
    {
        using Play play = StageLevel.Start("Test_Items");
        MapItem duck = FindItems().Find(static item => item.Object.Name == "Duck")!;
        int money = Money;
        foreach ((float height, int reward) in new[] { (1, 0), (0.8f, 100) })
        {
            duck.Object.Position = StageLevel.Player.GetVisibleLimbs().GetLimb("head")!.GetTransform().Position + new Vector2(0, height);
            play.Frames(2);
            Assert.Equal(money + reward, Money);
        }
    }

    /// <summary>Items wait in game time, fly in real time, and stop during pauses.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void Items_fly_to_the_player_at_the_same_speed_at_any_frame_rate(int frameRate)
    {
        using Play play = Play.Start(new StartOptions { Scene = "Test_Items", FrameRate = frameRate, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        MapItem delayedItem = FindItems().Find(static item => item.AutoCollect)!;
        play.Until(() => delayedItem.Animator!.RootT.Scale == Vector2.One);
        double shownTime = Clock.RealNow;
        Clock.BaseScale = 0.5f;
        Vector2 position = delayedItem.Object.Position;
        play.Until(() => delayedItem.Object.Position != position, within: 5);
        Assert.Equal(4, Clock.RealNow - shownTime, 0.05);

        Clock.Pause(delayedItem);
        position = delayedItem.Object.Position;
        play.Wait(1);
        Assert.Equal(position, delayedItem.Object.Position);
        Clock.Resume(delayedItem);
        double start = Clock.RealNow;
        play.Until(() => GetCollectedMoney() == BanknoteValue);
        Assert.Equal(Vector2.Distance(position, PlayerPosition) / 2 / delayedItem.Animator!.MoveSpeed, Clock.RealNow - start, 0.04);
    }

    [Fact]
    public void A_level_drops_at_most_a_hundred_items()
    {
        using Play play = StageLevel.Start("Test_Items");
        var crate = new MapItemProxy { ItemTemplate = BanknoteDrop, DropOnce = false };
        Scenes.Active.Add(new SceneObject("crate") { crate });
        int money = Money;
        for (int i = 0; i < 150; i++)
        {
            crate.Drop();
            if (i % 50 == 49)
                play.Wait(3);
        }
        Assert.Equal((money + 101 * BanknoteValue, 101 * BanknoteValue), (Money, GetCollectedMoney()));
    }

    /// <summary>The player keeps returning to the checkpoint while items are in flight, and finally disappears altogether.</summary>
    [Fact]
    public void Dropped_items_are_paid_out_whatever_happens_to_the_player()
    {
        using Play play = StageLevel.Start("Test_Items");
        GameSystem.inst.StartGameplay();
        play.Wait(3);
        (int Objects, int Listeners, int Waiting) leftoversAfterTwo = default;
        for (int i = 0; i < 30; i++)
        {
            Items.DropAtPosition(BanknoteDrop, new(10, 1));
            play.Wait(1.3);
            GameSystem.inst.ReturnToCheckpoint();
            play.Wait(1.5);
            if (i == 1)
                leftoversAfterTwo = CountLeftovers();
        }
        Assert.Equal((leftoversAfterTwo, 31 * BanknoteValue), (CountLeftovers(), GetCollectedMoney()));
        Items.DropAtPosition(BanknoteDrop, new(10, 1));
        play.Wait(1.3);
        SPlayer.instance.Object.Destroy();
        play.Wait(1);
        Assert.Equal(32 * BanknoteValue, GetCollectedMoney());

        static (int, int, int) CountLeftovers() => (GameCommands.ObjectCount, GameCommands.ListenerCount, GameCommands.PendingTaskCount);
    }

    [Fact]
    public void Items_in_flight_are_paid_out_when_the_game_closes()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true, Scene = "Test_Items" };
        int moneyBefore;
        using (Play play = StageLevel.Start(options))
        {
            GameSystem.inst.StartGameplay();
            play.Wait(3);
            moneyBefore = Money;
            Items.DropAtPosition(BanknoteDrop, new(10, 1));
            play.Wait(0.5);
            Assert.Equal(moneyBefore, Money);
        }
        using Play next = StageLevel.Start(options);
        Assert.Equal(moneyBefore + BanknoteValue, Money);
    }

    /// <summary>Items dropped before the end screen opens still count.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nothing_is_paid_out_once_the_end_screen_is_open(bool wins)
    {
        using Play play = StageLevel.Start("Test_Items");
        GameSystem.inst.StartGameplay();
        play.Wait(5);
        int moneyBefore = Money;
        if (wins)
            GameSystem.inst.EndGameplay(GameResult.Win, new());
        else
            GameSystem.inst.ShowFailureScreen(GameFailure.PlayerDied, useDelay: true);
        Items.DropAtPosition(BanknoteDrop, new(10, 1));
        play.Until(() => GameSystem.inst.IsEndScreenOpen);
        Assert.Equal(moneyBefore + BanknoteValue, Money);
        Items.DropAtPosition(BanknoteDrop, new(10, 1));
        foreach (MapItem item in FindItems().Where(static item => !item.AutoCollect))
            item.Object.Position = PlayerPosition;
        play.Wait(4);
        Assert.Equal(moneyBefore + BanknoteValue, Money);
    }

    static List<MapItem> FindItems()
    {
        var items = new List<MapItem>();
        Scenes.All(items);
        return items;
    }

    static string DescribeItems() => string.Join(' ', FindItems().Select(static item => item.Object.Name));

    static int GetCollectedMoney() => Items.Collected.Get(CurrencyType.Money, out Currency? money) ? money!.Amount : 0;
}
