using System.Diagnostics;
using Engine;
using Mirevale.Core;
using Mirevale.Gameplay;
using Mirevale.Menus.Campaign.View;
using Mirevale.Progression.Campaign;

namespace Bench;

/// <summary>Measures the idle campaign map, and how quickly it appears after a level.</summary>
class CampaignsBenchmark : IBenchmark
{
    const string FirstLevel = "Crash";
    const int Rounds = 20;

    public string Budget => "the map appears 61 frames after a level, 60 of which show the end screen; 0.3 ms and 0 bytes per idle frame; no more objects and listeners after 20 levels than after two";

    static CampaignManager Manager => CampaignManager.inst;

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        Manager.ShowCampaign(Manager.GetCampaignInfo("Jungle")!.Id).Forget();
        play.Until(static () => Manager.MapIsShown);
        play.Wait(3);
        Measurement.PrintBest("frame of the idle map", runs: 10, count: 200, setUp: static () => { }, static () => Loop.Frame(1 / 60f));
        for (int round = 1; round <= Rounds; round++)
        {
            Scenes.First<CampaignView>()!.Find(FirstLevel)!.Press();
            play.Until(static () => Game.gameMode is { IsRunning: true } && GameSystem.IsCampaign, within: 60);
            GameSystem.ForceLose();
            Manager.GetCampaignData("Jungle").CurrentRun!.ResourcesContainer.Put(new Currency(CurrencyType.Heart, 3));
            int frames = 0;
            double longestFrame = 0;
            for (; !Manager.MapIsShown; frames++)
            {
                long start = Stopwatch.GetTimestamp();
                Loop.Frame(1 / 60f);
                longestFrame = Math.Max(longestFrame, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            play.Wait(2);
            if (round is 2 or Rounds)
                Console.WriteLine($"after {round} levels: {DescribeMemory()}; the map appeared after {frames} frames, the longest took {longestFrame:0.0} ms");
        }
    }

    static string DescribeMemory()
    {
        GC.Collect();
        return $"{GameCommands.ObjectCount} objects, {GameCommands.ListenerCount} listeners, {GC.GetTotalMemory(forceFullCollection: true) / 1e6:0} MB";
    }
}
