using Mirevale.Economy;
using Mirevale.Economy.Rewards;
using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay;

/// <summary>Rewards the player has earned but not yet claimed. They're saved together with the win, so they aren't lost if the game is closed.</summary>
static class PendingRewards
{
    static List<Reward> UnclaimedRewards => Game.Data.Inventory.PendingRewards;

    /// <summary>Pays out any rewards left over from the last session. From now on, also pays out unclaimed rewards whenever the scene changes.</summary>
    public static void Init()
    {
        PayOutAll();
        Game.OnBeforeSceneLoading += PayOutAll;
    }

    public static void Add(GameEndData win) => UnclaimedRewards.AddRange(win.Rewards.Select(reward => LevelManager.ModifyRewardByStars(reward, win.Stars.Count)));

    public static void Add(Reward reward) => UnclaimedRewards.Add(reward);

    /// <summary>Pays out the oldest reward, if there is one.</summary>
    public static void PayOutNext(ClaimRewardArgs? args = null)
    {
        if (UnclaimedRewards.Count > 0)
            PayOut(UnclaimedRewards[0], args);
    }

    /// <summary>Pays out a reward unless it has already been claimed.</summary>
    public static void PayOut(Reward reward, ClaimRewardArgs? args = null)
    {
        if (UnclaimedRewards.Remove(reward))
            EconomyManager.Inst.ClaimReward(reward, args);
    }

    static void PayOutAll()
    {
        while (UnclaimedRewards.Count > 0)
            PayOutNext();
    }
}
