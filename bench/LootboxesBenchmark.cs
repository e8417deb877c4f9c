using System.Diagnostics;
using Engine;
using Mirevale.Menus.Lootboxes;
using Mirevale.Progression.Lootboxes;

namespace Bench;

/// <summary>Measures opening 200 lootboxes in a row.</summary>
class LootboxesBenchmark : IBenchmark
{
    public string Budget => "30 ms to open the screen; no frame above 16 ms between the click and the prize; frames take at most 1.3 times as long during the spin as before; no more objects and sprites after 200 lootboxes than after three";

    static LootBoxScreen Screen => LootboxCommands.Screen!;

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        play.Wait(1);
        Measurement.Print("opening the screen for the first time", 1, ShowLootbox);
        play.Wait(1);
        OpenLootbox();
        ClaimPrize();
        for (int box = 2; box <= 3; box++)
            ShowAndOpen();
        (int objects, int sprites) = (Measurement.CountObjects(), CountSprites());
        double[] longestFrames = [.. Enumerable.Range(0, 197).Select(_ => ShowAndOpen()).Order()];
        Console.WriteLine($"longest frame per lootbox: median {longestFrames[longestFrames.Length / 2]:0.0} ms, longest {longestFrames[^1]:0.0} ms");
        play.Wait(20);   // until the cards for completed goals have disappeared
        Console.WriteLine($"{objects} objects and {sprites} sprites after three lootboxes, {Measurement.CountObjects()} and {CountSprites()} after 200");

        ShowLootbox();
        play.Wait(1);
        Measurement.Print("frame with the closed lootbox", 200, static () => Loop.Frame(1 / 60f));
        OpenLootbox();
        play.Wait(1.6);
        Measurement.Print("frame during the spin", 150, static () => Loop.Frame(1 / 60f));

        double ShowAndOpen()
        {
            ShowLootbox();
            play.Wait(0.5);
            OpenLootbox();
            double longestFrame = RunUntil(LootboxScreenState.Opened);
            ClaimPrize();
            return longestFrame;
        }

        void ClaimPrize()
        {
            RunUntil(LootboxScreenState.Opened);
            play.Wait(1);
            Screen.ClaimButton.Click();
            play.Wait(1.5);
        }
    }

    static void ShowLootbox()
    {
        LootboxManager.inst.TryAddLootbox("Epic", instantUnlock: true);
        LootboxManager.inst.Claim(LootboxManager.inst.Get(0)!);
        Loop.Frame(1 / 60f);
    }

    static void OpenLootbox() => Screen.OpenButton.Click();

    /// <summary>Runs the game until the screen reaches this state, and returns the longest frame in milliseconds.</summary>
    static double RunUntil(LootboxScreenState state)
    {
        double longestFrame = 0;
        while (Screen.ScreenState.Value != state)
        {
            long start = Stopwatch.GetTimestamp();
            Loop.Frame(1 / 60f);
            longestFrame = Math.Max(longestFrame, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return longestFrame;
    }

    static int CountSprites()
    {
        Assets.ReleaseBetweenScenes();
        return Assets.Loaded.Count(static asset => asset.Type == typeof(Sprite));
    }
}
