using Engine;
using Mirevale.Core;
using Mirevale.Economy.Store.Sections;
using Mirevale.Menus.Store;
using Mirevale.Ui.Screens;

namespace Bench;

/// <summary>Measures opening the store again and again.</summary>
class StoreBenchmark : IBenchmark
{
    public string Budget => "40 ms to open; 0.1 ms per frame; no objects left over after opening it 20 times";

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        play.Wait(1);   // the whole run must take less than 30 seconds, or closing the store would open the daily reward
        Measurement.Print("frame of the menu", 200, static () => Loop.Frame(1 / 60f));
        Measurement.Print("opening the store for the first time", 1, OpenStore);
        play.Wait(2);
        Measurement.Print("frame of the store", 200, static () => Loop.Frame(1 / 60f));
        Close();
        int objects = GameCommands.ObjectCount;
        Measurement.Print("opening it again", 20, OpenStore, between: Close);
        Close();
        Console.WriteLine($"objects: {objects} before, {GameCommands.ObjectCount} after opening it 20 times");

        void Close()
        {
            if (Scenes.First<StoreScreen>() is { } store)
                store.Hide();
            play.Wait(0.5);
        }
    }

    static void OpenStore()
    {
        ScreenManager.inst.Create(new StoreScreenData { SectionToOpen = StoreSectionType.EarnCoins });
        Loop.Frame(1 / 60f);
    }
}
