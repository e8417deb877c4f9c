using System.Diagnostics;
using Engine;
using Mirevale.Core.Pools;
using Mirevale.Menus.Lootboxes;
using Mirevale.Progression.Lootboxes;

namespace Bench;

/// <summary>A player who opens one after the other.</summary>
class Lootboxes : IBench
{
    public string Budget => "opened 30 ms; from the press to the prize no frame above 16 ms; a frame of the spin 1.3 times one of the closed box; as many objects and pictures after 200 as after the third";

    static LootBoxScreen Screen => LootboxCommands.Screen!;

    public void Run()
    {
        using Play play = Repository.StartGame();
        play.Wait(1);
        Measure.Print("opened for the first time", 1, Show);
        play.Wait(1);
        Open();
        Take();
        for (int box = 2; box <= 3; box++)
            OpenNext();
        (int objects, int pictures) = (Objects(), Pictures());
        double[] worst = [.. Enumerable.Range(0, 197).Select(_ => OpenNext()).Order()];
        Console.WriteLine($"the longest frame of a box: median {worst[worst.Length / 2]:0.0} ms, of all {worst[^1]:0.0}");
        Console.WriteLine($"after the third {objects} objects and {pictures} pictures, after 200 {Objects()} and {Pictures()}");

        Show();
        play.Wait(1);
        Measure.Print("a frame of the closed box", 200, static () => Loop.Frame(1 / 60f));
        Open();
        play.Wait(1.6);
        Measure.Print("a frame of the spin", 150, static () => Loop.Frame(1 / 60f));

        double OpenNext()
        {
            Show();
            play.Wait(0.5);
            Open();
            double longest = Until(LootboxScreenState.Opened);
            Take();
            return longest;
        }

        void Take()
        {
            Until(LootboxScreenState.Opened);
            play.Wait(1);
            Screen.ClaimButton.Click();
            play.Wait(1.5);
        }
    }

    static void Show()
    {
        LootboxManager.inst.TryAddLootbox("Epic", instantUnlock: true);
        LootboxManager.inst.Claim(LootboxManager.inst.Get(0)!);
        Loop.Frame(1 / 60f);
    }

    static void Open() => Screen.OpenButton.Click();

    /// <summary>Gives the longest frame on the way there, in milliseconds.</summary>
    static double Until(LootboxScreenState state)
    {
        double longest = 0;
        while (Screen.ScreenState.Value != state)
        {
            long start = Stopwatch.GetTimestamp();
            Loop.Frame(1 / 60f);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return longest;
    }

    static int Objects() => Scenes.Loaded.Append(Scenes.Persistent).Sum(static scene => scene.Roots.Sum(Count));

    /// <summary>Without those that wait in a pool: how many sounds were ever heard at once is chance.</summary>
    static int Count(SceneObject o) => o.Get<PoolObject>() is null ? 1 + o.Children.Sum(Count) : 0;

    static int Pictures()
    {
        Assets.ReleaseBetweenScenes();
        return Assets.Loaded.Count(static asset => asset.Type == typeof(Sprite));
    }
}
