using Engine;
using Korvo.Stats;
using Mirevale.Menus.Goals;
using Mirevale.Progression.Statistics;
using Mirevale.Ui.Screens;

namespace Bench;

/// <summary>A minigun counts dozens of hits a second, and every goal listens.</summary>
class Goals : IBench
{
    const int Hits = 1000, Purchases = 60;

    public string Budget => "1,000 hits 1 ms and 0 bytes; each screen opened 25 ms";

    public void Run()
    {
        using Play play = Repository.StartGame();
        play.Wait(1);
        for (int i = 0; i < Purchases; i++)
            StatManager.Instance.AddStat(new BuyProductIdStat($"weapon.{i}", 1));
        Count();   // what they complete is told once
        Measure.Print($"{Hits:N0} counted hits", 200, Count);
        Open<MissionsScreen, MissionScreenData>(play);
        Open<AchievementsScreen, AchievementScreenData>(play);
    }

    static void Count()
    {
        for (int i = 0; i < Hits; i++)
            StatManager.Instance.AddStat(EStat.DamageTake, 1000);
    }

    static void Open<TScreen, TData>(Play play) where TScreen : UIContainer where TData : IContainerData, new() =>
        Measure.Print($"{typeof(TScreen).Name} opened", 10, static () =>
        {
            ScreenManager.inst.Create(new TData());
            Loop.Frame(1 / 60f);
        }, between: () =>
        {
            Scenes.First<TScreen>()!.Hide();
            play.Wait(0.5);
        });
}
