using Mirevale.Economy;
using Mirevale.Gameplay;
using Mirevale.Hud.EndScreens;
using Mirevale.LevelObjects.Items;
using Mirevale.Menus.Rewards;
using Mirevale.Progression.Lootboxes;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Hud.EndScreens;

public class MinigameWinTests
{
    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    [Theory]
    [InlineData(0, 0)]
    [InlineData(7, 0)]
    [InlineData(7, 4)]
    public void Counts_up_the_money_and_adds_a_lootbox_if_there_is_a_free_slot(int banknotes, int lootboxes)
    {
        using Play play = Play.Start("Minigame_Sky");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        for (int i = 0; i < lootboxes; i++)
            LootboxManager.inst.TryAddLootbox("Rare", instantUnlock: false);
        int initialMoney = Money;
        var items = new List<MapItem_Currency>();
        Scenes.All(items);
        items.Take(banknotes).ToList().ForEach(static item => item.Collect());
        GameSystem.ForceWin();
        play.Until(static () => Scenes.First<WinScreen_Minigame>() != null);
        WinScreen_Minigame screen = Scenes.First<WinScreen_Minigame>()!;
        List<int> displayedSums = [];
        play.Until(() =>
        {
            displayedSums.Add(int.Parse(string.Concat(screen.CollectedCurrencyText.Text.TakeWhile(static c => c != '<').Where(char.IsDigit))));
            return displayedSums.Count > 90;
        });
        Assert.Equal(displayedSums.Order(), displayedSums);
        Assert.Equal((0, Money - initialMoney), (displayedSums[0], displayedSums[^1]));
        Assert.Equal(lootboxes < 4 ? "" : MFormat.Localize("NoFreeLootboxSlot"), screen.GetInChildren<RewardDrawerLootbox>()!.Text.Text);

        play.Hold(Key.Space, 0.1);
        play.Until(static () => Game.IsMenu);
        Assert.Equal(initialMoney + displayedSums[^1], Money);
        Assert.Equal(lootboxes < 4 ? "Common" : "Rare", LootboxManager.inst.Get(0)!.LootboxId);
        Assert.Equal(lootboxes < 4, LootboxManager.inst.CanClaim(LootboxManager.inst.Get(0)!));
    }

    [Fact]
    public void Lootbox_without_a_free_slot_waits_until_another_is_opened()
    {
        using Play play = Play.Start("Minigame_Sky");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        LootboxManager lootboxes = LootboxManager.inst;
        while (lootboxes.CanAddLootbox)
            lootboxes.TryAddLootbox("Rare", instantUnlock: true);
        play.Wait(0.1);
        GameSystem.ForceWin();
        play.Until(static () => Scenes.First<WinScreen_Minigame>() != null);
        Assert.Equal(MFormat.Localize("LootboxWaits"), Scenes.First<WinScreen_Minigame>()!.GetInChildren<RewardDrawerLootbox>()!.Text.Text);
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => Game.IsMenu);

        lootboxes.Open(() => Game.Data.Inventory.Lootboxes.Remove(lootboxes.Get(2)!), new RewardEmpty()).Forget();
        Assert.Equal("Common", lootboxes.Get(2)!.LootboxId);
        Assert.Empty(Game.Data.Inventory.WaitingLootboxes);
    }
}
