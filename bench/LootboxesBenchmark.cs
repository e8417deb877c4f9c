using System.Diagnostics;
using Engine;
using Mirevale.Core.Pools;
using Mirevale.Menus.Lootboxes;
using Mirevale.Progression.Lootboxes;

namespace Bench;

/// <summary>Measures opening 200 lootboxes in a row.</summary>
class LootboxesBenchmark : IBenchmark
{
    public string Budget => "opened 30 ms; from the press to the prize no frame above 16 ms; a frame of the spin 1.3 times one of the closed box; as many objects and pictures after 200 as after the third";

    static LootBoxScreen Screen => LootboxCommands.Screen!;

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        play.Wait(1);
        Measurement.Print("opened for the first time", 1, ShowLootbox);
        play.Wait(1);
        OpenLootbox();
        ClaimPrize();
        for (int box = 2; box <= 3; box++)
            ShowAndOpen();
        (int objects, int sprites) = (CountObjects(), CountSprites());
        double[] longestFrames = [.. Enumerable.Range(0, 197).Select(_ => ShowAndOpen()).Order()];
        Console.WriteLine($"the longest frame of a box: median {longestFrames[longestFrames.Length / 2]:0.0} ms, of all {longestFrames[^1]:0.0}");
        Console.WriteLine($"after the third {objects} objects and {sprites} pictures, after 200 {CountObjects()} and {CountSprites()}");

        ShowLootbox();
        play.Wait(1);
        Measurement.Print("a frame of the closed box", 200, static () => Loop.Frame(1 / 60f));
        OpenLootbox();
        play.Wait(1.6);
        Measurement.Print("a frame of the spin", 150, static () => Loop.Frame(1 / 60f));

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

    static int CountObjects() => Scenes.Loaded.Append(Scenes.Persistent).Sum(static scene => scene.Roots.Sum(CountTree));

    /// <summary>Counts the object and everything below it, except pooled objects. Their number depends on how many sounds happened to play at once.</summary>
    static int CountTree(SceneObject sceneObject) => sceneObject.Get<PoolObject>() is null ? 1 + sceneObject.Children.Sum(CountTree) : 0;

    static int CountSprites()
    {
        Assets.ReleaseBetweenScenes();
        return Assets.Loaded.Count(static asset => asset.Type == typeof(Sprite));
    }
}
