using Mirevale.Menus.Rewards;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests.Menus;

public class RewardDrawerTests
{
    [Fact]
    public void A_slot_shows_one_reward_at_a_time()
    {
        using Play play = Menu.Open();
        var slot = new RewardDrawerBasic();
        slot.DrawersContainer = Scenes.Active.Add(new SceneObject("slot") { new Canvas(), slot });
        (Reward Reward, string Text)[] cases =
        [
            (new RewardCurrency(new(CurrencyType.Money, 1500)), "1,500"),
            (new RewardProduct { ProductId = "weapon.Spoon" }, "The product “weapon.Spoon” wasn't found."),
            (new RewardCurrency(new(CurrencyType.Gems, 3)), "3"),
            (new RewardLootbox { LootboxId = "Rare" }, ""),
            (new RewardLootbox { LootboxId = "Epic", Description = "No free slot" }, "No free slot"),
        ];
        foreach ((Reward reward, string text) in cases)
        {
            slot.Draw(reward);
            Assert.Equal(text, Assert.Single(slot.DrawersContainer.Children).Below<Label>()!.Text);
        }
        play.Allow("nothing draws a RewardEmpty");
        slot.Draw(new RewardEmpty());
        Assert.Empty(slot.DrawersContainer.Children);
    }
}
