using Engine;
using Mirevale.Core;
using Mirevale.Services.Ads;
using Mirevale.Services.Ads.Films;

namespace Bench;

/// <summary>Measures how quickly ads start, and how long their frames take.</summary>
class AdsBenchmark : IBenchmark
{
    const float AdSeconds = 8;

    public string Budget => "60 ms to start an ad; its frames take no longer than the menu's";

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        play.Until(static () => AdManager.IsInitialized, within: 20);
        Measurement.Print("frame of the menu", 200, RunFrame);
        Game.Config<AdsRemoteConfig>().Seconds = AdSeconds;
        Measurement.Print("starting the first ad", 1, StartAd);
        Measurement.Print("frame of the ad", 150, RunFrame);
        WaitForEnd();
        Measurement.Print("starting later ads", 20, StartAd, between: WaitForEnd);

        void WaitForEnd() => play.Until(static () => Game.Inst.Object.GetInChildren<AdScreen>() == null);
    }

    static void StartAd()
    {
        AdManager.Inst.Show(AdType.Rewarded, AdPlacement.Default).Forget();
        RunFrame();
    }

    static void RunFrame() => Loop.Frame(1 / 60f);
}
