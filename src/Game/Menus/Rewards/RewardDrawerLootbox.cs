using Mirevale.Economy.Rewards;
using Mirevale.Progression.Lootboxes;

namespace Mirevale.Menus.Rewards;

public class RewardDrawerLootbox : RewardDrawer<RewardLootbox>
{
    public Image LootboxIcon;
    public Label Text;

    protected override void Init(RewardLootbox reward)
    {
        LootboxIcon.Sprite = LootboxManager.inst.GetInfo(reward.LootboxId).Icon;
        LootboxIcon.Color = Color.White.Faded(reward.IgnoreClaiming ? 0.4f : 1);   // faded if the player can't have it, because all slots hold locked lootboxes
        Text.Text = reward.Description ?? "";
    }
}
