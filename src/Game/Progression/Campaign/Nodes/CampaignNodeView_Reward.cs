using Mirevale.Menus.Campaign;

namespace Mirevale.Progression.Campaign.Nodes;

/// <summary>Gives the player what lies on his way.</summary>
public class CampaignNodeView_Reward : CampaignNodeView<CampaignNodeInfo_Reward, CampaignNodeUI_Reward>
{
    const int MoneyParticles = 10;

    Currency Pay => Info.Reward.GetAll()[0];

    /// <summary>Claims it, once.</summary>
    public override void Press()
    {
        if (Data.Tags.Contains(CampaignNodeData.TAG_CLAIMED) || Data.State.Value != CampaignNodeState.Current || CampaignView.CampaignData!.Completed)
            return;
        int held = RunData.Get(Pay.Type);
        Data.Tags.Add(CampaignNodeData.TAG_CLAIMED);
        CampaignView.CompleteCurrentStep();   // it is his before he sees it fly
        bool isHeart = Pay.Type == CurrencyType.Heart;
        CampaignUI overlay = CampaignView.UI;
        UIEffects.inst.SpawnCurrencyParticle(new()
        {
            Type = Pay.Type,
            ParticlesCount = isHeart ? 1 : MoneyParticles,
            SpawnPosition = CampaignView.Camera.Camera.ToScreen(SignPosition),
            TargetPosition = isHeart ? overlay.HeartsPosition : overlay.CollectedMoneyTextPosition,
            StartTotalAmount = held,
            EndTotalAmount = held + Pay.Amount,
        });
    }

    protected override void OnInit()
    {
        base.OnInit();
        UI.RewardDrawer.Draw(new RewardCurrency(Pay));
    }

    protected override void OnStepChanged(CampaignNodeData step, CampaignNodeState prev, CampaignNodeState next)
    {
        base.OnStepChanged(step, prev, next);
        UI.Rim.Active = next != CampaignNodeState.None && !CampaignView.CampaignData!.Completed;
        UI.ClaimButton.Active = next == CampaignNodeState.Current && !step.Tags.Contains(CampaignNodeData.TAG_CLAIMED);
    }
}
