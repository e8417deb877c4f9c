using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Progression.Lootboxes;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests.Progression.Lootboxes;

public class LootboxSlotTests
{
    static LootboxManager Manager => LootboxManager.inst;

    static InventoryData Inventory => Game.Data.Inventory;

    [Fact]
    public void Wins_fill_free_slots_in_the_order_of_the_cycle()
    {
        using Play play = Menu.Open();
        for (int win = 0; win < 4; win++)
            Win();
        Assert.Equal("0 Common, 1 Common, 2 Rare, 3 Common", DescribeSlots());

        play.AllowError("no slots");
        Assert.False(Manager.TryPopNextLootboxInCycle(out string none));
        Assert.False(Manager.TryAddLootbox("Epic", instantUnlock: true));
        Assert.Equal((LootboxManager.NoLootbox, 4), (none, Inventory.LootboxCycleIndex));

        Inventory.Lootboxes.RemoveAll(static lootbox => lootbox.SlotId == 1);
        Inventory.LootboxCycleIndex = 9;
        Win();
        Assert.Equal("0 Common, 2 Rare, 3 Common, 1 Epic", DescribeSlots());
        Assert.Equal("Common", Manager.PeekNextLootboxInCycle);
        Inventory.LootboxCycleIndex = -1;   // only possible in a damaged save
        Assert.Equal("Common", Manager.PeekNextLootboxInCycle);
    }

    /// <summary>A common lootbox takes 480 seconds to unlock. In that time, its price drops from 80 to 20.</summary>
    [Theory]
    [InlineData(0, 480, 80)]
    [InlineData(240, 240, 50)]
    [InlineData(360, 120, 35)]
    [InlineData(480, 0, 20)]
    [InlineData(-90_000, 480, 80)]
    public void Price_drops_over_time_and_clock_changes_never_extend_the_wait(int secondsPassed, int secondsLeft, int price)
    {
        using Play play = Menu.Open();
        Manager.TryAddLootbox("Common", instantUnlock: false);
        Clock.DateOffset += TimeSpan.FromSeconds(secondsPassed);
        LootboxData lootbox = Manager.Get(0)!;

        Assert.Equal((TimeSpan.FromSeconds(secondsLeft), price), (Manager.TimeToUnlock(lootbox), Manager.OpenNowPrice(lootbox).Amount));
        Clock.DateOffset += TimeSpan.FromSeconds(secondsLeft);
        Assert.False(Manager.CanClaim(lootbox));
        Clock.DateOffset += TimeSpan.FromSeconds(1);
        Assert.True(Manager.CanClaim(lootbox));
    }

    [Fact]
    public void Gifts_are_kept_even_if_all_slots_are_full()
    {
        using Play play = Play.Start("Level01");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        foreach (string id in new[] { "Common", "Rare", "Common", "Rare", "Epic" })
            EconomyManager.Inst.ClaimReward(new RewardLootbox { LootboxId = id });
        EconomyManager.Inst.ClaimReward(new RewardLootbox { LootboxId = "Rare" }, new() { LootboxOpenNow = true });

        Assert.Equal("0 Common, 1 Rare, 2 Common, 3 Rare", DescribeSlots());
        Assert.Equal(["Epic", "Rare"], Inventory.GivenLootboxes);
    }

    static void Win()
    {
        Assert.True(Manager.TryPopNextLootboxInCycle(out string id));
        Assert.True(Manager.TryAddLootbox(id, instantUnlock: false));
    }

    static string DescribeSlots() => string.Join(", ", Inventory.Lootboxes.Select(static lootbox => $"{lootbox.SlotId} {lootbox.LootboxId}"));
}
