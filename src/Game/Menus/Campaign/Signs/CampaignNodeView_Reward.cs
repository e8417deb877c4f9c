using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Ui.Screens.Notices;

namespace Mirevale.Menus.Campaign.Signs;

/// <summary>Gives the player what lies on his way.</summary>
public class CampaignNodeView_Reward : CampaignNodeView<CampaignNodeInfo_Reward, CampaignNodeUI_Reward>
{
    const int MoneyParticles = 10;

    /// <summary>What its sign shows.</summary>
    Currency Prize => Info.Reward.GetAll()[0];

    /// <summary>He may win or lose a heart before he comes here.</summary>
    public override void SlowTick() => UI.AmountText.Text = AmountOf(Prize);

    /// <summary>Claims it, once.</summary>
    public override void Press()
    {
        if (Data.Tags.Contains(CampaignNodeData.TAG_CLAIMED) || Data.State.Value != CampaignNodeState.Current || CampaignView.CampaignData!.Completed)
            return;
        Data.Tags.Add(CampaignNodeData.TAG_CLAIMED);
        int hearts = RunData.Get(CurrencyType.Heart);
        CampaignView.CompleteCurrentStep();   // it is his before he sees it fly
        foreach (Currency pay in Info.Reward.GetAll())
            if (pay.Type == CurrencyType.Heart && RunData.Get(CurrencyType.Heart) == hearts)
                UINotificationManager.inst.Create(MFormat.Localize("Campaign.HeartsAreFull"), Color.White, "Default");
            else
                Fly(pay);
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

    void Fly(Currency pay)
    {
        bool isHeart = pay.Type == CurrencyType.Heart;
        CampaignUI overlay = CampaignView.UI;
        int held = RunData.Get(pay.Type);
        UIEffects.inst.SpawnCurrencyParticle(new()
        {
            Type = pay.Type,
            ParticlesCount = isHeart ? 1 : MoneyParticles,
            SpawnPosition = CampaignView.Camera.Camera.ToScreen(SignPosition),
            TargetPosition = isHeart ? overlay.HeartsPosition : overlay.CollectedMoneyTextPosition,
            StartTotalAmount = held - pay.Amount,
            EndTotalAmount = held,
        });
    }
}
