using System.Numerics;
using Engine;
using Engine.Tests;

namespace Bench;

/// <summary>Measures the main thread's work in a busy frame, until everything has been sent to the graphics card.</summary>
class FrameBenchmark : IBenchmark
{
    static readonly string[] Limbs = ["spine0", "spine1", "spine2", "head", "arm1", "arm2", "leg1", "leg2", "leg3"];

    /// <summary>Rotates its object in every frame, so nothing can be reused from the previous one.</summary>
    class Rotator : Component
    {
        protected override void OnFrame() => Object.LocalAngle += 90 * Clock.Delta;
    }

    class Wave : Component
    {
        readonly Vertex[] _corners = new Vertex[1000];

        protected override void OnFrame()
        {
            for (int i = 0; i < _corners.Length; i++)
                _corners[i] = new(new(i / 2 * 0.05f, i % 2 * (2 + MathF.Sin(i * 0.05f + (float)Clock.Now))), uint.MaxValue, default);
            Get<MeshVisual>()!.Mesh.SetVertices(_corners);
        }
    }

    public string Budget => "8 ms and 1,000 bytes per frame";

    public void Run()
    {
        using var host = new OffscreenHost();
        Loop.Begin(host);
        Assets.Root = GameSetup.ContentFolder;
        Scenes.Active.Add(new SceneObject("Camera") { new Camera() });
        Sprite crate = Assets.Get<Sprite>("Props/crate")!;
        for (int i = 0; i < 2000; i++)
            Scenes.Active.Add(new SceneObject("Crate", position: GetRandomPosition(), scale: new(0.3f)) { new SpriteVisual { Sprite = crate }, new Rotator() });
        for (int i = 0; i < 10; i++)
            Scenes.Active.Add(CreateFigure(GetRandomPosition()));
        for (int i = 0; i < 20; i++)
            Scenes.Active.Add(new SceneObject("Line", position: GetRandomPosition()) { new LineVisual { Points = [.. Enumerable.Range(0, 20).Select(n => new Vector2(n * 0.2f, MathF.Sin(n)))] }, new Rotator() });
        for (int i = 0; i < 150; i++)
            Scenes.Active.Add(new SceneObject("Text", position: GetRandomPosition()) { new TextVisual { Text = $"Crate {i}" } });
        Scenes.Active.Add(CreateWater());
        Loop.Frame(600);
        int calls = host.Renderer.DrawCalls;
        Measurement.Print("frame with 10 figures, 2,000 sprites, 20 lines, a mesh and 150 texts", 600, () => { Loop.Frame(1); host.Renderer.Flush(); });
        Console.WriteLine($"{(host.Renderer.DrawCalls - calls) / 600} draw calls per frame");
    }

    static Vector2 GetRandomPosition() => new(GameRandom.Between(-12, 12), GameRandom.Between(-7, 7));

    static SceneObject CreateFigure(Vector2 at)
    {
        var figure = new SceneObject("Figure", position: at);
        SceneObject parent = figure;
        foreach (string limb in Limbs)
            parent = parent.Add(new SceneObject(limb, position: new(0, 0.2f))
            {
                new SpriteVisual { Sprite = Assets.Get<Sprite>($"Stick/figure#{limb}.edge"), Order = 1 },
                new SpriteVisual { Sprite = Assets.Get<Sprite>($"Stick/figure#{limb}"), Order = 2 },
                new SpriteVisual { Sprite = Assets.Get<Sprite>($"Stick/Outfits/Civilian#{limb}"), Order = 3 },
                new Rotator(),
            });
        return figure;
    }

    static SceneObject CreateWater()
    {
        var mesh = new Mesh();
        mesh.SetTriangles(Enumerable.Range(0, 998).SelectMany(i => new[] { (ushort)i, (ushort)(i + 1), (ushort)(i + 2) }).ToArray());
        return new("Water", position: new(-12, -7)) { new Wave(), new MeshVisual { Mesh = mesh, Color = new(0.2f, 0.6f, 0.7f, 0.8f), Order = 5 } };
    }
}
