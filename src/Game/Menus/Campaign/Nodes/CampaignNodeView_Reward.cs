using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.Campaign.Nodes;

/// <summary>Gives the player what lies on his way.</summary>
public class CampaignNodeView_Reward : CampaignNodeView<CampaignNodeInfo_Reward, CampaignNodeUI_Reward>
{
    const int MoneyParticleCount = 10;

    /// <summary>What its sign shows.</summary>
    Currency Prize => Info.Reward.GetAll()[0];

    /// <summary>He may win or lose a heart before he comes here.</summary>
    public override void SlowTick() => UI.AmountText.Text = FormatReward(Prize);

    /// <summary>Claims it, once.</summary>
    public override void Press()
    {
        if (Data.Tags.Contains(CampaignNodeData.TAG_CLAIMED) || Data.State.Value != CampaignNodeState.Current || CampaignView.CampaignData!.Completed)
            return;
        Data.Tags.Add(CampaignNodeData.TAG_CLAIMED);
        int hearts = RunData.Get(CurrencyType.Heart);
        CampaignView.CompleteCurrentStep();   // it is his before he sees it fly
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
        UI.AmountText.Object.Parent!.Active = next != CampaignNodeState.Completed;   // he has it, and the tick's rim would cover half of it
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
