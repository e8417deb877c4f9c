using Mirevale.Economy.Rewards;

namespace Mirevale.Menus.Rewards;

public class RewardDrawerComposite : RewardDrawer<RewardComposite>
{
    public MButton InfoButton;

    protected override void Init(RewardComposite reward) =>
        InfoButton.OnClickEvent += () => ScreenManager.inst.Create(new ShowRewardsScreenData { Rewards = reward.Rewards });
}
