using Engine;
using Mirevale.Core;
using Mirevale.Services.Ads;
using Mirevale.Services.Ads.Films;

namespace Bench;

/// <summary>Advertisements, one after the other.</summary>
class Films : IBench
{
    const float Short = 8;

    public string Budget => "from the press to the first picture 60 ms; a frame as much as one of the menu";

    public void Run()
    {
        using Play play = Repository.StartGame();
        play.Until(static () => AdManager.IsInitialized, within: 20);
        Measure.Print("a frame of the menu", 200, Frame);
        Game.Config<AdsRemoteConfig>().Seconds = Short;
        Measure.Print("the first one begins", 1, Begin);
        Measure.Print("a frame of it", 150, Frame);
        End();
        Measure.Print("others begin", 20, Begin, between: End);

        void End() => play.Until(static () => Game.Inst.Object.GetInChildren<AdScreen>() == null);
    }

    static void Begin()
    {
        AdManager.Inst.Show(AdType.Rewarded, AdPlacement.Default).Forget();
        Frame();
    }

    static void Frame() => Loop.Frame(1 / 60f);
}
