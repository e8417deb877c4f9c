using Engine;
using Korvo.Audio;
using Mirevale.Audio;
using Mirevale.Core.DebugDrawing;
using Mirevale.Core.Events;
using Mirevale.Core.Pointer;
using Mirevale.Core.Pools;
using Mirevale.Core.Profiling;
using Mirevale.Core.Values;
using Mirevale.Ui.Text;
using Mirevale.Unused.Numbers;

namespace Bench;

/// <summary>Measures services used by every shot and hit. Most of them must not allocate any memory.</summary>
class ServicesBenchmark : IBenchmark
{
    const int Repetitions = 10_000;

    class HitEvent : GameEvent;

    public string Budget => "per 10,000: assets 1 ms, texts 0.5 ms, formatted texts 2.5 ms, sounds 50 ms; 0 bytes, except for formatted texts and sounds";

    public void Run()
    {
        Assets.Root = GameSetup.ContentFolder;
        MarkedMember.IncludeAssembly(typeof(Mirevale.Core.Game).Assembly);
        Loop.Begin();
        Templates.Add("Bench/Shard", () => new("shard") { new PoolObjectBasic() });
        new Pool().Init();
        var hit = new HitEvent();
        int hits = 0;
        for (int i = 0; i < 10; i++)
            EventManager.instance.AddListener<HitEvent>(_ => hits++);

        PoolObject shard = Pool.Get<PoolObjectBasic>("Bench/Shard");
        Loop.Frame(1);
        shard.Push();

        Print("events with 10 listeners", () => EventManager.instance.TriggerEvent(hit));
        Print("objects taken from the pool and returned", () => Pool.Get<PoolObjectBasic>("Bench/Shard").Push());

        var lives = new MReactiveProperty<int>(0);
        lives.Subscribe((before, after) => hits += after - before, false);
        Print("changes of an observed value", () => lives.Value++);

        float[] distances = new float[32];
        Comparison<float> nearest = static (a, b) => a.CompareTo(b);
        Print("sorts of 32 hits", () =>
        {
            for (int i = 0; i < distances.Length; i++)
                distances[i] = i * 7 % 32;
            FastSort.Sort(distances, 0, distances.Length - 1, nearest);
        });

        Scenes.Active.Add(new("screen") { new Canvas(), new SceneObject("button") { new Image() }, new SceneObject("button") { new Image() } });
        Print("searches for UI elements at a point", () => MInput.RaycastAll(new(100, 100)));
        Print("load profiler marks", () =>
        {
            LoadProfiler.Clear();
            LoadProfiler.Mark("Bench");
        });
        Print("hidden debug shapes", () => MDraw.Box(default, new(1, 1), 0, Color.White).WithDuration(1));

        Print("lookups of loaded assets", () => Assets.Get<AudioInfoSO>("Audio/Infos/Click"));

        var localization = Assets.Get<GoogleSheetsLocalization>("Localization/GoogleSheetsLocalization")!;
        localization.Init();
        Mirevale.Core.Game.Localization = localization;
        Print("localised texts", () => MFormat.Localize("Overlay.Loading"));
        Print("formatted texts with one value", () => MFormat.Localize("NewVersionMessage", "1.2.3"));

        var click = Assets.Get<AudioInfoSO>("Audio/Infos/Click")!;
        Print("sounds started and stopped", () => AudioManager.Instance.Play2D(click)!.Value.Stop());
    }

    static void Print(string label, Action work)
    {
        void RepeatWork()
        {
            for (int i = 0; i < Repetitions; i++)
                work();
        }
        RepeatWork();
        Measurement.Print($"{Repetitions:N0} {label}", 100, RepeatWork);
    }
}
