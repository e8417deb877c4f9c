using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.Campaign.Nodes;

/// <summary>A reward on the campaign map. The player claims it by clicking its sign.</summary>
public class CampaignNodeView_Reward : CampaignNodeView<CampaignNodeInfo_Reward, CampaignNodeUI_Reward>
{
    const int MoneyParticleCount = 10;

    Currency ShownCurrency => Info.Reward.GetAll()[0];

    /// <summary>Updates the amount, which depends on how many hearts the player already has.</summary>
    public override void SlowTick() => UI.AmountText.Text = FormatReward(ShownCurrency);

    /// <summary>Claims the reward, unless the player hasn't reached it yet or has already claimed it.</summary>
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
        UI.Icon.Sprite = Game.contentManager.GetCurrencyInfo(ShownCurrency.Type)!.GetTierIcon(-1);
    }

    protected override void OnStepChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next)
    {
        base.OnStepChanged(step, prev, next);
        UI.Border.Active = next != CampaignNodeState.None && !CampaignView.CampaignData!.Completed;
        UI.AmountText.Object.Parent!.Active = next != CampaignNodeState.Completed;   // hide the amount of a claimed reward, because the tick would cover half of it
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
