using Mirevale.Economy.Rewards;

namespace Mirevale.Menus.Rewards;

public class RewardDrawerCurrency : RewardDrawer<RewardCurrency>
{
    public Label CurrencyText;
    public Image CurrencyIcon;

    protected override void Init(RewardCurrency reward)
    {
        if (Game.contentManager.GetCurrencyInfo(reward.CurrencyType) is { } info)
            CurrencyIcon.Sprite = info.GetTierIcon(reward.Tier);
        CurrencyText.Text = MFormat.Amount(reward.Amount);
    }
}
