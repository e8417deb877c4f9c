using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Measures how long a new process takes to load a level file of 500 objects, and how fast loaded assets are found.</summary>
class LevelFileBenchmark : IBenchmark
{
    class Crate : Component
    {
        public float Strength;
        public int Coins;
        public string Text = "";
        public Color Color;
        public Vector2[] Points = [];
    }

    public string Budget => "150 ms in a new process";

    public void Run()
    {
        string folder = Directory.CreateTempSubdirectory("load").FullName;
        File.WriteAllText(Path.Combine(folder, "Crates.scene.json"), $"{{ \"objects\": [{string.Join(",\n", Enumerable.Range(0, 500).Select(CreateJson))}] }}");
        Loop.Begin();
        Assets.Root = folder;
        Templates.Add("Crate", static () => new("Crate") { new Crate() });
        long start = Stopwatch.GetTimestamp();
        Task<Scene?> loading = Scenes.Load("Crates");
        while (!loading.IsCompleted)
            Loop.Frame(1);
        Console.WriteLine($"level file with {loading.Result!.Roots.Count} objects, 5 values each, in a new process: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
        Measurement.Print("building them again", 20, static () => { foreach (SceneObject? _ in LevelFile.Build("Crates")!) { } });
        Assets.Get<Template>("Crate");
        Measurement.Print("getting a loaded asset 1,000 times", 1000, static () =>
        {
            for (int i = 0; i < 1000; i++)
                Assets.Get<Template>("Crate");
        });
        Directory.Delete(folder, recursive: true);
    }

    static string CreateJson(int i) =>
        $$"""{ "id": "crate{{i}}", "template": "Crate", "at": [{{i}}, 2], "set": { "Crate.Strength": {{i}}.5, "Crate.Coins": {{i}}, "Crate.Text": "no. {{i}}", "Crate.Color": "#804020", "Crate.Points": [[0, 1], [2, 3]] } }""";
}
