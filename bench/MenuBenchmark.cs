using Engine;
using Engine.Tests;
using Korvo.Stats;
using Mirevale.Core;
using Mirevale.Core.Startup;
using Mirevale.Menus.Main;
using Mirevale.Progression.Lootboxes;
using Mirevale.Progression.Statistics;
using Mirevale.Ui.Screens.Notifications;

namespace Bench;

/// <summary>Measures the idle main menu, first for a new player, then with all buttons and lootboxes.</summary>
class MenuBenchmark : IBenchmark
{
    public string Budget => "the full menu takes at most 1.1 times as long as a new player's, and 1.05 times that with four lootboxes; 0 bytes, except when saving";

    public void Run()
    {
        Assets.Root = GameSetup.ContentFolder;
        using var host = new OffscreenHost { Options = new() { Headless = true, DeveloperMode = true } };
        using var play = new Play(host, BootstrapManager.OnBeforeSceneLoad);
        play.Open(null);
        play.Until(static () => Game.gameMode is { IsRunning: true });
        Game.config.isDevMode = false;   // hides the developer label, which changes in every frame
        Print("a new player's menu");

        MainMenuCanvas menu = MainMenuCanvas.inst!;
        StatManager.Instance.AddStat(EStat.LevelComplete, 5);
        menu.Draw();
        while (menu.Capsule.Children.Count < 6)
            menu.Capsule.Add(MenuButton.CreateAll(MenuArea.Capsule).First()).GetInChildren<UINotificationDrawer>()!.Draw(false, null);
        Print("the full menu");
        for (int i = 0; i < LootboxManager.Info.SlotCount; i++)
            LootboxManager.inst.TryAddLootbox("Epic", instantUnlock: i % 2 == 0);
        Print("the full menu with four lootboxes");

        void Print(string label)
        {
            play.Wait(3);
            int calls = host.Renderer.DrawCalls;
            Loop.Frame(1);
            Console.WriteLine($"{host.Renderer.DrawCalls - calls} draw calls");
            Measurement.PrintBest("frame of " + label, runs: 20, count: 200, setUp: static () => { }, () =>
            {
                Loop.Frame(1);
                host.Renderer.Flush();
            });
        }
    }
}
