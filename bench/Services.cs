using Engine;
using Mirevale.Core.Events;
using Mirevale.Core.Pools;

namespace Bench;

/// <summary>What every shot and hit asks of the game's services: nothing may be left to collect.</summary>
class Services : IBench
{
    const int Turns = 10_000;

    class Hit : GameEvent;

    public void Run()
    {
        Loop.Begin();
        Templates.Add("Bench/Shard", () => new("shard") { new PoolObjectBasic() });
        new Pool().Init();
        var hit = new Hit();
        int hits = 0;
        for (int i = 0; i < 10; i++)
            EventManager.instance.AddListener<Hit>(_ => hits++);

        PoolObject shard = Pool.Get<PoolObjectBasic>("Bench/Shard");
        Loop.Frame(1);
        shard.Push();

        Print("events for 10 listeners", () => EventManager.instance.TriggerEvent(hit));
        Print("objects taken from the pool and returned", () => Pool.Get<PoolObjectBasic>("Bench/Shard").Push());
    }

    static void Print(string what, Action work)
    {
        void Work()
        {
            for (int i = 0; i < Turns; i++)
                work();
        }
        Work();
        Measure.Print($"{Turns:N0} {what}", 100, Work);
    }
}
