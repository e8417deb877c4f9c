using Engine;
using Korvo.Stats;
using Mirevale.Economy;
using Mirevale.Progression.Goals;
using Mirevale.Progression.Statistics;

namespace Bench;

/// <summary>Repeatedly kills the game while it claims missions and their special rewards. Each must be paid exactly once.</summary>
class MissionClaimCrashBenchmark : IBenchmark
{
    const int Rounds = 100, RewardAmount = 100;
    const string ReadyMessage = "every reward is paid exactly once";

    public string Budget => ReadyMessage;

    public void Run()
    {
        if (BenchmarkGame.GetDataFolder() is { } data)
        {
            ClaimForever(data);
            return;
        }
        BenchmarkGame.KillRepeatedly(this, Rounds, ReadyMessage);
        Console.WriteLine($"{Rounds} kills");
    }

    static void ClaimForever(string data)
    {
        using Play play = GameSetup.StartGame(new() { DataFolder = data });
        var config = Mirevale.Core.Game.Config<MissionsRemoteConfig>();
        config.SpecialRewards = [new RewardCurrency(new(CurrencyType.Gems, 1))];
        config.MissionInfos.RemoveAll(static mission => mission.Stat is not BasicStat { Type: EStat.Death or EStat.EnemyKill or EStat.DamageTake or EStat.DamageDeal });
        foreach (MissionInfo mission in config.MissionInfos)
            (mission.Reward, mission.Requirement) = (new RewardCurrency(new(CurrencyType.Money, RewardAmount)), null);
        play.Wait(0.1);
        AssertPaidOnce();
        Console.WriteLine(ReadyMessage);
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

    /// <summary>Throws unless every completed mission has been paid or can still be claimed.</summary>
    static void AssertPaidOnce()
    {
        int completed = StatManager.Instance.GetBasic(EStat.MissionComplete).Value, waiting = MissionManager.Missions.Count(static mission => mission.CanClaimReward);
        int money = EconomyManager.Inst.Get(CurrencyType.Money).Amount, gems = EconomyManager.Inst.Get(CurrencyType.Gems).Amount;
        int specialRewards = Mirevale.Core.Game.Data.Inventory.ClaimedRewardIds.Count;
        if (money != (completed - waiting) * RewardAmount || gems != specialRewards)
            throw new InvalidDataException($"{completed} missions completed, {waiting} of them not claimed yet, {money} money paid; {specialRewards} special rewards claimed, {gems} gems paid");
    }
}
