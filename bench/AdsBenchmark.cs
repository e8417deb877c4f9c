using Engine;
using Mirevale.Core;
using Mirevale.Services.Ads;
using Mirevale.Services.Ads.Films;

namespace Bench;

/// <summary>Measures how quickly ads start, and how long their frames take.</summary>
class AdsBenchmark : IBenchmark
{
    const float AdSeconds = 8;

    public string Budget => "from the press to the first picture 60 ms; a frame as much as one of the menu";

    public void Run()
    {
        using Play play = GameSetup.StartGame();
        play.Until(static () => AdManager.IsInitialized, within: 20);
        Measurement.Print("a frame of the menu", 200, RunFrame);
        Game.Config<AdsRemoteConfig>().Seconds = AdSeconds;
        Measurement.Print("the first one begins", 1, StartAd);
        Measurement.Print("a frame of it", 150, RunFrame);
        WaitForEnd();
        Measurement.Print("others begin", 20, StartAd, between: WaitForEnd);

        void WaitForEnd() => play.Until(static () => Game.Inst.Object.GetInChildren<AdScreen>() == null);
    }

    static void StartAd()
    {
        AdManager.Inst.Show(AdType.Rewarded, AdPlacement.Default).Forget();
        RunFrame();
    }

    static void RunFrame() => Loop.Frame(1 / 60f);
}
