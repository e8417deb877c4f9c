using Engine;

namespace Bench;

/// <summary>Measures the hooks of 5,000 objects.</summary>
class ObjectsBenchmark : IBenchmark
{
    class Idle : Component;

    class Busy : Component
    {
        public int FrameCount;
        protected override void OnFrame() => FrameCount++;
    }

    public string Budget => "0.1 ms and 0 bytes per frame";

    public void Run()
    {
        Loop.Begin();
        for (int i = 0; i < 5000; i++)
        {
            var sceneObject = new SceneObject { new Busy(), new Idle(), new Idle() };
            if (i % 2 == 0)
                sceneObject.Add(new Busy());
            Scenes.Active.Add(sceneObject);
        }
        Loop.Frame(20_000);   // until the runtime has fully optimised the code
        Measurement.Print("frame with 5,000 objects and 7,500 calls to OnFrame", 600, () => Loop.Frame(1));
    }
}
