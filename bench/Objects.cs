using Engine;

namespace Bench;

/// <summary>What the hooks of many objects cost a frame.</summary>
class Objects : IBench
{
    class Idle : Component;

    class Busy : Component
    {
        public int Turns;
        protected override void OnFrame() => Turns++;
    }

    public string Budget => "0.1 ms, 0 bytes";

    public void Run()
    {
        Loop.Begin();
        for (int i = 0; i < 5000; i++)
        {
            var thing = new SceneObject { new Busy(), new Idle(), new Idle() };
            if (i % 2 == 0)
                thing.Add(new Busy());
            Scenes.Active.Add(thing);
        }
        Loop.Frame(20_000);   // until the runtime has compiled it well
        Measure.Print("frame of 5,000 objects, 7,500 times OnFrame", 600, () => Loop.Frame(1));
    }
}
