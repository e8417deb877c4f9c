using Korvo.Ads.Core;
using Mirevale.Economy;
using Mirevale.Menus.Lootboxes;
using Mirevale.Menus.Main;
using Mirevale.Menus.Main.Lootboxes;
using Mirevale.Progression.Lootboxes;
using Mirevale.Services.Ads;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Menus.Main.Lootboxes;

public class LootboxRowTests
{
    static readonly TimeSpan UnlockTime = TimeSpan.FromSeconds(481);

    static LootboxManager Manager => LootboxManager.inst;
    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;
    static LootboxWorldSlot[] Slots => [.. MainMenuCanvas.inst!.LootboxesHolder.SlotsContainer.Children.Select(static slot => slot.Get<LootboxWorldSlot>()).OfType<LootboxWorldSlot>()];
    static WaitingLootboxes Waiting => MainMenuCanvas.inst!.LootboxesHolder.WaitingLootboxes;
    static bool IsOpen => LootboxCommands.Screen != null;

    [Fact]
    public void Slots_show_the_remaining_time_and_the_progress()
    {
        using Play play = Menu.Open();
        Manager.TryAddLootbox("Common", instantUnlock: false);
        Manager.TryAddLootbox("Rare", instantUnlock: false);
        Assert.Equal("07:59 0%, 59:59 0%, empty, empty", DescribeSlots(play));
        Clock.DateOffset += TimeSpan.FromMinutes(6);
        Assert.Equal("01:58 75%, 53:58 10%, empty, empty", DescribeSlots(play));
        Clock.DateOffset += TimeSpan.FromMinutes(3);
        Assert.Equal("ready, 50:58 15%, empty, empty", DescribeSlots(play));
        Game.Data.Inventory.Lootboxes.RemoveAt(0);
        Game.DataController.OnLootboxesChanged.Handlers?.Invoke();
        Assert.Equal("empty, 50:57 15%, empty, empty", DescribeSlots(play));
    }

    [Fact]
    public void Lootbox_key_opens_a_ready_lootbox_or_offers_to_open_one_early()
    {
        using Play play = Menu.Open();
        EconomyManager.Inst.Set(new(CurrencyType.Money, 1000));
        Press(play, Key.B);
        Assert.False(ScreenManager.inst.IsSceneCovered);
        Manager.TryAddLootbox("Common", instantUnlock: false);
        play.Wait(0.2);
        Press(play, Key.B);
        Assert.True(IsDialogOpen);
        Press(play, Key.Escape);
        Manager.TryAddLootbox("Epic", instantUnlock: true);
        play.Wait(0.2);
        Press(play, Key.B);
        Assert.Equal((true, false, 1000), (IsOpen, IsDialogOpen, Money));
    }

    /// <summary>Two fingers and the shortcut key press the lootbox in the same frame.</summary>
    [Fact]
    public void Simultaneous_presses_open_a_lootbox_only_once()
    {
        using Play play = Menu.Open();
        Manager.TryAddLootbox("Common", instantUnlock: true);
        play.Wait(0.2);
        Vector2 position = Slots[0].Button.Root.Object.Position;
        foreach (TouchPhase phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            Input.Queue.SetKey(Key.B, phase == TouchPhase.Began);
            Input.Queue.Finger(1, phase, position);
            play.Finger(0, phase, position);
        }
        play.Wait(0.5);
        List<LootBoxScreen> screens = [];
        Scenes.All(screens);
        Assert.Single(screens);
    }

    /// <summary>Two quick taps ask only once. The lootbox may become ready before the player answers.</summary>
    [Theory]
    [InlineData(true, false, 80)]
    [InlineData(false, false, 0)]
    [InlineData(true, true, 0)]
    public void Opening_a_lootbox_early_is_paid_for_exactly_once(bool agrees, bool isReadyByThen, int paid)
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true };
        using (Play play = Start(options))
        {
            EconomyManager.Inst.Set(new(CurrencyType.Money, 1000));
            Manager.TryAddLootbox("Common", instantUnlock: false);
            Game.DataManager.Save();
            play.Wait(0.2);
            Slots[0].Button.Click();
            Slots[0].Button.Click();
            play.Wait(1);
            if (isReadyByThen)
                Clock.DateOffset += UnlockTime;
            Press(play, agrees ? Key.Enter : Key.Escape);
            Assert.Equal((agrees, false, 1000 - paid), (IsOpen, IsDialogOpen, Money));
            options.Date = Clock.UtcNow;
        }
        using Play next = Start(options);
        Assert.Equal((1000 - paid, agrees), (Money, Manager.CanClaim(Manager.Get(0)!)));
    }

    [Theory]
    [InlineData(AdShowResponseType.Success, true)]
    [InlineData(AdShowResponseType.Error, false)]
    public void Small_prices_in_coins_are_paid_by_watching_an_ad(AdShowResponseType result, bool opens)
    {
        using Play play = Menu.Open();
        AdManager.Inst = new Ads(result);
        var price = Manager.GetInfo("Common").OpenNowConfig;
        (price.CurrencyType, price.MinValue, price.MaxValue) = (CurrencyType.Coins, 5, 15);
        Manager.TryAddLootbox("Common", instantUnlock: false);
        play.Wait(0.2);
        Press(play, Key.B);
        Assert.True(IsDialogOpen);
        Press(play, Key.Enter);
        Assert.Equal(opens, IsOpen);
    }

    [Fact]
    public void Waiting_lootbox_hops_into_the_next_free_slot()
    {
        using Play play = Menu.Open();
        for (int i = 0; i < 4; i++)
            Manager.TryAddLootbox("Common", instantUnlock: true);
        play.Wait(0.2);
        foreach (string id in new[] { "Rare", "Epic" })
            EconomyManager.Inst.ClaimReward(new RewardLootbox { LootboxId = id, WaitsForSlot = true });
        Game.DataController.OnLootboxesChanged.Handlers?.Invoke();
        Assert.Equal(("2", GetIcon("Rare")), (Waiting.CountBadge.Text.Text, Waiting.Image.Sprite));

        Manager.Claim(Manager.Get(2)!);
        play.Wait(0.5);
        Press(play, Key.Space);
        play.Until(static () => LootboxCommands.Screen!.ScreenState.Value == LootboxScreenState.Opened);
        Assert.Equal((GetIcon("Epic"), GetIcon("Rare"), Waiting.Object.Position), (Waiting.Image.Sprite, Slots[2].View.Image.Sprite, Slots[2].LootboxSpawnPoint.Position));
        play.Wait(1.5);
        Press(play, Key.Space);
        play.Until(static () => !ScreenManager.inst.IsSceneCovered);
        play.Wait(1);
        Assert.Equal(Slots[1].LootboxSpawnPoint.Position.Y, Slots[2].LootboxSpawnPoint.Position.Y);

        static Sprite? GetIcon(string id) => Manager.GetInfo(id).Icon;
    }

    [ReleaseFact]
    public void Hopping_lootboxes_dont_allocate_memory()
    {
        using Play play = Menu.Open();
        Game.config.isDevMode = false;   // the developer label allocates memory every frame
        for (int i = 0; i < 4; i++)
            Manager.TryAddLootbox("Rare", instantUnlock: true);
        play.Wait(6);   // until all background services have started
        long before = GC.GetAllocatedBytesForCurrentThread();
        play.Frames(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    static bool IsDialogOpen => ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _);

    static string DescribeSlots(Play play)
    {
        play.Wait(0.6);
        return string.Join(", ", Slots.Select(static slot => slot switch
        {
            { IsEmpty: true } => "empty",
            { IsReady: true } => "ready",
            _ => $"{slot.TimerText.Text} {100 - 100 * slot.TimerMask.Insets.Right / slot.TimerMask.Get<UiRect>()!.Size.X:0}%",
        }));
    }

    static void Press(Play play, Key key)
    {
        play.Hold(key, 0.1);
        play.Wait(1);
    }

    static Play Start(StartOptions options)
    {
        Play play = Play.Start(options);
        play.Until(static () => Game.gameMode is { IsRunning: true });
        return play;
    }

    class Ads(AdShowResponseType result) : AdManager
    {
        public override bool HasAds => true;

        public override Task<AdShowResponse> Show(string adType, string placement) => Task.FromResult(new AdShowResponse(result));
    }
}
