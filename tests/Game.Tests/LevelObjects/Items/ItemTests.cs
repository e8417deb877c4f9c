using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Items;
using Mirevale.Tests.Gameplay.Stages;

namespace Mirevale.Tests.LevelObjects.Items;

public class ItemTests
{
    static readonly Template Drop = Assets.Get<Template>("Prefabs/LevelObjects/BanknoteDrop")!;

    /// <summary>What each is worth.</summary>
    const int Banknote = 2;

    static MapItemController Items => LevelController.instance.MapItemController;

    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static Vector2 Player => StagePlay.Player.GetCurrentRootT().Position;

    /// <summary>He touches them in the very moment in which he wins.</summary>
    [Fact]
    public void Ducks_are_found_once_and_banknotes_are_always_back()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Scene = "Test_Items", Data = Files.Data, DeveloperMode = true };
        using (Play play = StagePlay.Start(options))
        {
            Assert.Equal("Banknote Banknote Duck GiftDuck late", Shown());
            int money = Money;
            foreach (MapItem item in All().Where(static item => !item.AutoCollect))
                item.Object.Position = Player;
            play.Frames(1);
            Assert.Equal((money + 100 + 2 * Banknote, ShopProductState.Unlocked), (Money, Game.DataController.GetProductData("prop.Snowman")!.State));
            GameSystem.ForceWin();
            play.Frames(1);
            Assert.Equal((money + 100 + 3 * Banknote, 100 + 3 * Banknote), (Money, Collected()));
            GameSystem.inst.RestartLevel();
            play.Frames(2);
            play.Until(() => Game.gameMode is { IsRunning: true });
            Assert.Equal("Banknote Banknote late", Shown());
        }
        using Play next = StagePlay.Start(options);
        Assert.Equal("Banknote Banknote late", Shown());
    }

    /// <summary>It waits in the time of the game, flies in that of the player, and stands still in a pause.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void An_item_flies_to_the_player_as_fast_on_every_display(int rate)
    {
        using Play play = Play.Start(new StartOptions { Scene = "Test_Items", FrameRate = rate, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        MapItem late = All().Find(static item => item.AutoCollect)!;
        play.Until(() => late.Animator!.RootT.Scale == Vector2.One);
        double shown = Clock.RealNow;
        Clock.BaseScale = 0.5f;
        Vector2 place = late.Object.Position;
        play.Until(() => late.Object.Position != place, within: 5);
        Assert.Equal(4, Clock.RealNow - shown, 0.05);

        Clock.Pause(late);
        place = late.Object.Position;
        play.Wait(1);
        Assert.Equal(place, late.Object.Position);
        Clock.Resume(late);
        double start = Clock.RealNow;
        play.Until(() => Collected() == Banknote);
        Assert.Equal(Vector2.Distance(place, Player) / 2 / late.Animator!.MoveSpeed, Clock.RealNow - start, 0.04);
    }

    [Fact]
    public void A_level_drops_a_hundred_items_at_most()
    {
        using Play play = StagePlay.Start("Test_Items");
        var crate = new MapItemProxy { ItemTemplate = Drop, DropOnce = false };
        Scenes.Active.Add(new SceneObject("crate") { crate });
        int money = Money;
        for (int i = 0; i < 150; i++)
        {
            crate.Drop();
            if (i % 50 == 49)
                play.Wait(3);
        }
        Assert.Equal((money + 101 * Banknote, 101 * Banknote), (Money, Collected()));
    }

    /// <summary>He is brought back while one flies to him; at last there is nobody left to fly to.</summary>
    [Fact]
    public void What_was_dropped_is_paid_whatever_happens_to_the_player()
    {
        using Play play = StagePlay.Start("Test_Items");
        GameSystem.inst.StartGameplay();
        play.Wait(3);
        (int Objects, int Listeners, int Waiting) second = default;
        for (int i = 0; i < 30; i++)
        {
            Items.DropAtPosition(Drop, new(10, 1));
            play.Wait(1.3);
            GameSystem.inst.ReturnToCheckpoint();
            play.Wait(1.5);
            if (i == 1)
                second = Left();
        }
        Assert.Equal((second, 31 * Banknote), (Left(), Collected()));
        Items.DropAtPosition(Drop, new(10, 1));
        play.Wait(1.3);
        SPlayer.instance.Object.Destroy();
        play.Wait(1);
        Assert.Equal(32 * Banknote, Collected());

        static (int, int, int) Left() => (GameCommands.ObjectCount, GameCommands.ListenerCount, GameCommands.PendingTaskCount);
    }

    [Fact]
    public void What_still_flies_to_him_is_his_when_he_closes_the_program()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Data = Files.Data, DeveloperMode = true, Scene = "Test_Items" };
        int before;
        using (Play play = StagePlay.Start(options))
        {
            GameSystem.inst.StartGameplay();
            play.Wait(3);
            before = Money;
            Items.DropAtPosition(Drop, new(10, 1));
            play.Wait(0.5);
            Assert.Equal(before, Money);
        }
        using Play next = StagePlay.Start(options);
        Assert.Equal(before + Banknote, Money);
    }

    /// <summary>His last flight still counts: what it has broken is his when he sees what he has.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Behind_the_end_screen_nothing_pays_any_more(bool wins)
    {
        using Play play = StagePlay.Start("Test_Items");
        GameSystem.inst.StartGameplay();
        play.Wait(5);
        int before = Money;
        if (wins)
            GameSystem.inst.EndGameplay(GameResult.Win, new());
        else
            GameSystem.inst.ShowFailureScreen(GameFailure.PlayerDied, useDelay: true);
        Items.DropAtPosition(Drop, new(10, 1));
        play.Until(() => GameSystem.inst.IsEndScreenOpen);
        Assert.Equal(before + Banknote, Money);
        Items.DropAtPosition(Drop, new(10, 1));
        foreach (MapItem item in All().Where(static item => !item.AutoCollect))
            item.Object.Position = Player;
        play.Wait(4);
        Assert.Equal(before + Banknote, Money);
    }

    static List<MapItem> All()
    {
        var items = new List<MapItem>();
        Scenes.All(items);
        return items;
    }

    static string Shown() => string.Join(' ', All().Select(static item => item.Object.Name));

    static int Collected() => Items.Collected.Get(CurrencyType.Money, out Currency? money) ? money!.Amount : 0;
}
