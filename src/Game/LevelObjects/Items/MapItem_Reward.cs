using Mirevale.Economy;
using Mirevale.Economy.Rewards;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Items;

/// <summary>An item that gives the player a reward other than currency, e.g. a product.</summary>
public class MapItem_Reward : MapItem
{
    public SO_Reward Reward;

    protected override string GainLabel => MFormat.RewardNameText(Reward.GetReward(), new());

    protected override void OnCollect() =>
        EconomyManager.Inst.ClaimReward(Reward.GetReward()!, new() { ScreenPosition = CameraFollow.inst!.cam.ToScreen(Object.Position), InstantUnlock = true });
}
