using Engine;
using Korvo.Stats;
using Mirevale.Economy;
using Mirevale.Progression.Goals;
using Mirevale.Progression.Statistics;

namespace Bench;

/// <summary>Ends the game by force, again and again, while it claims missions and their special rewards. Each must have been paid exactly once.</summary>
class GoalKills : IBench
{
    const int Rounds = 100, Pay = 100;

    const string Ready = "all paid, and once";

    public string Budget => Ready;

    public void Run()
    {
        if (GameBeside.FindData() is { } data)
        {
            ClaimForEver(data);
            return;
        }
        GameBeside.KillOften(this, Rounds, Ready);
        Console.WriteLine($"{Rounds} kills");
    }

    static void ClaimForEver(string data)
    {
        using Play play = Repository.StartGame(new() { Data = data });
        var config = Mirevale.Core.Game.Config<MissionsRemoteConfig>();
        config.SpecialRewards = [new RewardCurrency(new(CurrencyType.Gems, 1))];
        config.MissionInfos.RemoveAll(static mission => mission.Stat is not BasicStat { Type: EStat.Death or EStat.EnemyKill or EStat.DamageTake or EStat.DamageDeal });
        foreach (MissionInfo mission in config.MissionInfos)
            (mission.Reward, mission.Requirement) = (new RewardCurrency(new(CurrencyType.Money, Pay)), null);
        play.Wait(0.1);
        Check();
        Console.WriteLine(Ready);
        while (true)
        {
            MissionManager.RegenerateMission();
            foreach (Mission mission in MissionManager.Missions)
            {
                StatManager.Instance.AddStat(mission.MissionInfo!.Stat);
                mission.ClaimReward(new(1, 1));
                play.Frames(1);
            }
            MissionManager.Instance.ClaimSpecialReward();
            play.Frames(1);
        }
    }

    /// <summary>Whatever was completed is paid or waits.</summary>
    static void Check()
    {
        int completed = StatManager.Instance.GetBasic(EStat.MissionComplete).Value, waiting = MissionManager.Missions.Count(static mission => mission.CanClaimReward);
        int money = EconomyManager.Inst.Get(CurrencyType.Money).Amount, gems = EconomyManager.Inst.Get(CurrencyType.Gems).Amount;
        int specials = Mirevale.Core.Game.Data.Inventory.ClaimedRewardIds.Count;
        if (money != (completed - waiting) * Pay || gems != specials)
            throw new InvalidDataException($"{completed} completed, {waiting} wait, {money} paid; {specials} special rewards, {gems} paid");
    }
}
