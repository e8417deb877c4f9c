using Engine;
using Korvo.Stats;
using Mirevale.Menus.Goals;
using Mirevale.Progression.Statistics;
using Mirevale.Ui.Screens;

namespace Bench;

/// <summary>Measures how fast hits are counted. A minigun scores dozens per second, and every mission and achievement listens.</summary>
class GoalsBenchmark : IBenchmark
{
    const int HitCount = 1000, PurchaseCount = 60;

    public string Budget => "1,000 hits 1 ms and 0 bytes; each screen opened 25 ms";

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        play.Wait(1);
        for (int i = 0; i < PurchaseCount; i++)
            StatManager.Instance.AddStat(new BuyProductIdStat($"weapon.{i}", 1));
        CountHits();   // completes some goals, which the game reports only once
        Measurement.Print($"{HitCount:N0} counted hits", 200, CountHits);
        MeasureOpening<MissionsScreen, MissionScreenData>(play);
        MeasureOpening<AchievementsScreen, AchievementScreenData>(play);
    }

    static void CountHits()
    {
        for (int i = 0; i < HitCount; i++)
            StatManager.Instance.AddStat(EStat.DamageTake, 1000);
    }

    static void MeasureOpening<TScreen, TData>(Play play) where TScreen : UIContainer where TData : IContainerData, new() =>
        Measurement.Print($"{typeof(TScreen).Name} opened", 10, static () =>
        {
            ScreenManager.inst.Create(new TData());
            Loop.Frame(1 / 60f);
        }, between: () =>
        {
            Scenes.First<TScreen>()!.Hide();
            play.Wait(0.5);
        });
}
