using Engine;
using Mirevale.Core;
using Mirevale.Economy.Store.Sections;
using Mirevale.Menus.Store;
using Mirevale.Ui.Screens;

namespace Bench;

/// <summary>A player who looks into the store again and again.</summary>
class Store : IBench
{
    public string Budget => "opened 40 ms; a frame 0.1 ms; nothing left behind after 20 times";

    public void Run()
    {
        using Play play = Repository.StartGame();
        play.Wait(1);   // in all it takes less than half a minute, or presents would open
        Measure.Print("a frame of the menu", 200, static () => Loop.Frame(1 / 60f));
        Measure.Print("opened for the first time", 1, Open);
        play.Wait(2);
        Measure.Print("a frame of the open store", 200, static () => Loop.Frame(1 / 60f));
        Close();
        int objects = GameCommands.ObjectCount;
        Measure.Print("opened again", 20, Open, between: Close);
        Close();
        Console.WriteLine($"objects: {objects} before, {GameCommands.ObjectCount} after 20 times");

        void Close()
        {
            if (Scenes.First<StoreScreen>() is { } store)
                store.Hide();
            play.Wait(0.5);
        }
    }

    static void Open()
    {
        ScreenManager.inst.Create(new StoreScreenData { SectionToOpen = StoreSectionType.EarnCoins });
        Loop.Frame(1 / 60f);
    }
}
