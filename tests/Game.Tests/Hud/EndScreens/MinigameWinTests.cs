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
    public void It_counts_up_to_what_he_has_caught_and_adds_a_box_if_there_is_room(int banknotes, int boxes)
    {
        using Play play = Play.Start("Minigame_Sky");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        for (int i = 0; i < boxes; i++)
            LootboxManager.inst.TryAddLootbox("Rare", instantUnlock: false);
        int before = Money;
        var items = new List<MapItem_Currency>();
        Scenes.All(items);
        items.Take(banknotes).ToList().ForEach(static item => item.Collect());
        GameSystem.ForceWin();
        play.Until(static () => Scenes.First<WinScreen_Minigame>() != null);
        WinScreen_Minigame screen = Scenes.First<WinScreen_Minigame>()!;
        List<int> sums = [];
        play.Until(() =>
        {
            sums.Add(int.Parse(string.Concat(screen.CollectedCurrencyText.Text.TakeWhile(static c => c != '<').Where(char.IsDigit))));
            return sums.Count > 90;
        });
        Assert.Equal(sums.Order(), sums);
        Assert.Equal((0, Money - before), (sums[0], sums[^1]));
        Assert.Equal(boxes < 4 ? "" : MFormat.Localize("NoFreeLootboxSlot"), screen.GetInChildren<RewardDrawerLootbox>()!.Text.Text);

        play.Hold(Key.Space, 0.1);
        play.Until(static () => Game.IsMenu);
        Assert.Equal(before + sums[^1], Money);
        Assert.Equal(boxes < 4 ? "Common" : "Rare", LootboxManager.inst.Get(0)!.LootboxId);
        Assert.Equal(boxes < 4, LootboxManager.inst.CanClaim(LootboxManager.inst.Get(0)!));
    }

    [Fact]
    public void A_box_without_room_waits_until_he_opens_another()
    {
        using Play play = Play.Start("Minigame_Sky");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        LootboxManager boxes = LootboxManager.inst;
        while (boxes.CanAddLootbox)
            boxes.TryAddLootbox("Rare", instantUnlock: true);
        play.Wait(0.1);
        GameSystem.ForceWin();
        play.Until(static () => Scenes.First<WinScreen_Minigame>() != null);
        Assert.Equal(MFormat.Localize("LootboxWaits"), Scenes.First<WinScreen_Minigame>()!.GetInChildren<RewardDrawerLootbox>()!.Text.Text);
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => Game.IsMenu);

        boxes.Open(() => Game.Data.Inventory.Lootboxes.Remove(boxes.Get(2)!), new RewardEmpty()).Forget();
        Assert.Equal("Common", boxes.Get(2)!.LootboxId);
        Assert.Empty(Game.Data.Inventory.WaitingLootboxes);
    }
}
