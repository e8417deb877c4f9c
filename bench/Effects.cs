using System.Numerics;
using Engine;
using Mirevale.Effects;
using Mirevale.Effects.Bursts;
using Mirevale.Effects.UiParticles;
using Mirevale.Tests.Helpers;

namespace Bench;

/// <summary>What a large gain on its way to the counter adds to a frame, and what a second round of hits makes anew.</summary>
class Effects : IBench
{
    const int Icons = 68, Hits = 100;

    public string Budget => "the icons add 0.2 ms and 0 bytes; the second round makes no object";

    public void Run()
    {
        Assets.Root = Repository.Content;
        MarkedMember.IncludeAssembly(typeof(Mirevale.Core.Game).Assembly);
        Loop.Begin(new BlindHost());
        SceneObject canvas = Scenes.Active.Add(new("canvas") { new Canvas() });

        var fly = Assets.Get<Template>("Prefabs/UI/CurrencyFly")!.Create<UIParticleSystem>(canvas);
        var coin = Assets.Get<Sprite>("Sprites/TextIcons#Coins")!;
        fly.SetTextureReferenceSprite(coin);
        Loop.Frame(60);
        Measure.Print("frame without icons", 240, () => Loop.Frame(1));
        for (int i = 0; i < Icons; i++)
            fly.SpawnParticle(new(coin));
        Loop.Frame(60);
        Measure.Print($"frame with {Icons} icons that fly", 240, () => Loop.Frame(1));
        fly.Object.Destroy();

        List<DustParticle> bursts = [];
        for (int round = 1; round <= 2; round++)
        {
            Measure.Print($"{Hits} hits, round {round}", 1, Hit);
            Loop.Frame(360);
            Scenes.All(bursts, includeInactive: true);
            Console.WriteLine($"{bursts.Count} objects so far");
        }
    }

    static void Hit()
    {
        for (int i = 0; i < Hits; i++)
            EffectsManager.instance.SummonParticle<DustParticle>(new Vector2(i, 0), 0);
    }
}
