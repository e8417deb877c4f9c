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

    public string Budget => "1 ms and 0 bytes per 1,000 hits; 25 ms to open each screen";

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        play.Wait(1);
        for (int i = 0; i < PurchaseCount; i++)
            StatManager.Instance.AddStat(new BuyProductIdStat($"weapon.{i}", 1));
        CountHits();   // completes some goals, which the game reports only once
        Measurement.Print($"counting {HitCount:N0} hits", 200, CountHits);
        MeasureOpening<MissionsScreen, MissionScreenData>(play);
        MeasureOpening<AchievementsScreen, AchievementScreenData>(play);
    }

    static void CountHits()
    {
        for (int i = 0; i < HitCount; i++)
            StatManager.Instance.AddStat(EStat.DamageTake, 1000);
    }

    static void MeasureOpening<TScreen, TData>(Play play) where TScreen : UIContainer where TData : IContainerData, new() =>
        Measurement.Print($"opening {typeof(TScreen).Name}", 10, static () =>
        {
            ScreenManager.inst.Create(new TData());
            Loop.Frame(1 / 60f);
        }, between: () =>
        {
            Scenes.First<TScreen>()!.Hide();
            play.Wait(0.5);
        });
}
