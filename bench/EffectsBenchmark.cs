using System.Numerics;
using Engine;
using Mirevale.Effects;
using Mirevale.Effects.Bursts;
using Mirevale.Effects.UiParticles;
using Mirevale.Tests.Helpers;

namespace Bench;

/// <summary>Measures frames in which many coins fly to their counter, and checks that repeated hits reuse pooled objects.</summary>
class EffectsBenchmark : IBenchmark
{
    const int IconCount = 68, HitCount = 100;

    public string Budget => "flying icons add 0.2 ms and 0 bytes per frame; the second round creates no objects";

    public void Run()
    {
        Assets.Root = GameSetup.ContentFolder;
        MarkedMember.IncludeAssembly(typeof(Mirevale.Core.Game).Assembly);
        Loop.Begin(new NullRenderHost());
        SceneObject canvas = Scenes.Active.Add(new("canvas") { new Canvas() });

        var effect = Assets.Get<Template>("Prefabs/UI/CurrencyFly")!.Create<UIParticleSystem>(canvas);
        var coin = Assets.Get<Sprite>("Sprites/TextIcons#Coins")!;
        effect.SetTextureReferenceSprite(coin);
        Loop.Frame(60);
        Measurement.Print("frame without icons", 240, () => Loop.Frame(1));
        for (int i = 0; i < IconCount; i++)
            effect.SpawnParticle(new(coin));
        Loop.Frame(60);
        Measurement.Print($"frame with {IconCount} flying icons", 240, () => Loop.Frame(1));
        effect.Object.Destroy();

        List<DustParticle> bursts = [];
        for (int round = 1; round <= 2; round++)
        {
            Measurement.Print($"{HitCount} hits, round {round}", 1, CreateHits);
            Loop.Frame(360);
            Scenes.All(bursts, includeInactive: true);
            Console.WriteLine($"{bursts.Count} objects created so far");
        }
    }

    static void CreateHits()
    {
        for (int i = 0; i < HitCount; i++)
            EffectsManager.instance.SummonParticle<DustParticle>(new Vector2(i, 0), 0);
    }
}
