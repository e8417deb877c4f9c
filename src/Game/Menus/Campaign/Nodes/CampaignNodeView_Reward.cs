using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.Campaign.Nodes;

/// <summary>A reward on the campaign map, which the player claims with a click on its sign.</summary>
public class CampaignNodeView_Reward : CampaignNodeView<CampaignNodeInfo_Reward, CampaignNodeUI_Reward>
{
    const int MoneyParticleCount = 10;

    /// <summary>The currency shown on the sign.</summary>
    Currency Prize => Info.Reward.GetAll()[0];

    /// <summary>Keeps the amount up to date, because the player can gain or lose hearts before reaching this node.</summary>
    public override void SlowTick() => UI.AmountText.Text = FormatReward(Prize);

    /// <summary>Claims the reward. Further calls do nothing.</summary>
    public override void Press()
    {
        if (Data.Tags.Contains(CampaignNodeData.TAG_CLAIMED) || Data.State.Value != CampaignNodeState.Current || CampaignView.CampaignData!.Completed)
            return;
        Data.Tags.Add(CampaignNodeData.TAG_CLAIMED);
        int hearts = RunData.Get(CurrencyType.Heart);
        CampaignView.CompleteCurrentStep();   // give and save the reward before animating it
        foreach (Currency currency in Info.Reward.GetAll())
            if (currency.Type == CurrencyType.Heart && RunData.Get(CurrencyType.Heart) == hearts)
                UINotificationManager.inst.Create(MFormat.Localize("Campaign.HeartsAreFull"), Color.White, "Default");
            else
                SpawnFlyingCurrency(currency);
    }

    protected override void OnInit()
    {
        base.OnInit();
        UI.Icon.Sprite = Game.contentManager.GetCurrencyInfo(Prize.Type)!.GetTierIcon(-1);
    }

    protected override void OnStepChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next)
    {
        base.OnStepChanged(step, prev, next);
        UI.Rim.Active = next != CampaignNodeState.None && !CampaignView.CampaignData!.Completed;
        UI.AmountText.Object.Parent!.Active = next != CampaignNodeState.Completed;   // the tick of a claimed reward would cover half of the amount
        UI.ClaimButton.Active = next == CampaignNodeState.Current && !step.Tags.Contains(CampaignNodeData.TAG_CLAIMED);
    }

    void SpawnFlyingCurrency(Currency currency)
    {
        bool isHeart = currency.Type == CurrencyType.Heart;
        CampaignUI overlay = CampaignView.UI;
        int totalAmount = RunData.Get(currency.Type);
        UIEffects.inst.SpawnCurrencyParticle(new()
        {
            Type = currency.Type,
            ParticlesCount = isHeart ? 1 : MoneyParticleCount,
            SpawnPosition = CampaignView.Camera.Camera.ToScreen(SignPosition),
            TargetPosition = isHeart ? overlay.HeartsPosition : overlay.CollectedMoneyTextPosition,
            StartTotalAmount = totalAmount - currency.Amount,
            EndTotalAmount = totalAmount,
        });
    }
}
