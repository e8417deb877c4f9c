using Mirevale.Economy;
using Mirevale.Economy.Rewards;
using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay;

/// <summary>Pays what was won. It is saved together with the win, so that nobody who is torn away from the game before he claims it loses it.</summary>
static class PendingRewards
{
    static List<Reward> Owed => Game.Data.Inventory.PendingRewards;

    /// <summary>What the last run still owes is paid now; what a level is left with, before the next scene.</summary>
    public static void Init()
    {
        PayAll();
        Game.OnBeforeSceneLoading += PayAll;
    }

    public static void Add(GameEndData win) => Owed.AddRange(win.Rewards.Select(reward => LevelManager.ModifyRewardByStars(reward, win.Stars.Count)));

    public static void Add(Reward prize) => Owed.Add(prize);

    /// <summary>In the order of the win, until there is nothing left.</summary>
    public static void PayNext(ClaimRewardArgs? args = null)
    {
        if (Owed.Count > 0)
            Pay(Owed[0], args);
    }

    /// <summary>Unless it has been paid already.</summary>
    public static void Pay(Reward reward, ClaimRewardArgs? args = null)
    {
        if (Owed.Remove(reward))
            EconomyManager.Inst.ClaimReward(reward, args);
    }

    static void PayAll()
    {
        while (Owed.Count > 0)
            PayNext();
    }
}
