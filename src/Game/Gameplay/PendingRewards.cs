using Mirevale.Economy;
using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay;

/// <summary>Keeps what a win pays until its screen opens. Whoever leaves the level or closes the window sooner is paid at once, before the game saves.</summary>
[Order(-1)]
class PendingRewards(GameEndData end) : Component
{
    bool _isPending = true;

    /// <summary>From here on the end screen grants them.</summary>
    public void HandOver() => _isPending = false;

    protected override void OnQuit() => Grant();

    protected override void OnDestroyed() => Grant();

    void Grant()
    {
        if (!_isPending)
            return;
        _isPending = false;
        foreach (Reward reward in end.Rewards)
            EconomyManager.Inst.ClaimReward(LevelManager.ModifyRewardByStars(reward, end.Stars.Count));
    }
}
