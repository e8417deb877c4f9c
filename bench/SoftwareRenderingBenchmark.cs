using System.Numerics;
using Engine;
using Engine.Tests;

namespace Bench;

/// <summary>Measures a full frame on computers without a graphics card, where the processor renders it.</summary>
class SoftwareRenderingBenchmark : IBenchmark
{
    const int GridSize = 100;

    public string Budget => "17 ms and 10 draw calls per frame";

    public void Run()
    {
        using var host = new OffscreenHost();
        Loop.Begin(host);
        Assets.Root = GameSetup.ContentFolder;
        Scenes.Active.Add(new SceneObject("Camera") { new Camera() });
        Scenes.Active.Add(new SceneObject("Hills", position: new(-12.5f, -7)) { new MeshVisual { Mesh = CreateHills(), Texture = Assets.Get<Texture>("Worlds/terrain-default#earth") } });
        Sprite[] sprites = [Assets.Get<Sprite>("Props/crate")!, Assets.Get<Sprite>("Sprites/TextIcons#Coins")!, Assets.Get<Sprite>("Vehicles/vehicles#minecart-wheel")!];
        for (int i = 0; i < 5000; i++)
            Scenes.Active.Add(new SceneObject("Thing", position: new(GameRandom.Between(-12, 12), GameRandom.Between(-7, 7)), angle: i, scale: new(0.25f)) { new SpriteVisual { Sprite = sprites[i % 3] } });
        Loop.Frame(60);
        int calls = host.Renderer.DrawCalls;
        Loop.Frame(1);
        Console.WriteLine($"{host.Renderer.DrawCalls - calls} draw calls");
        Measurement.Print("rendering 5,000 sprites and 10,000 grid cells, and reading the result", 200, () => { Loop.Frame(1); host.Renderer.ReadPixels(null); });
        Measurement.Print("reading the result only", 200, () => host.Renderer.ReadPixels(null));
    }

    static Mesh CreateHills()
    {
        var corners = new List<Vertex>();
        var triangles = new List<ushort>();
        for (int y = 0; y <= GridSize; y++)
            for (int x = 0; x <= GridSize; x++)
            {
                corners.Add(new(new Vector2(x * 0.25f, y * 0.1f), uint.MaxValue, new Vector2(x, y) / 10));
                if (x == GridSize || y == GridSize)
                    continue;
                int index = y * (GridSize + 1) + x;
                foreach (int corner in new[] { index, index + 1, index + GridSize + 1, index + 1, index + GridSize + 2, index + GridSize + 1 })
                    triangles.Add((ushort)corner);
            }
        var mesh = new Mesh();
        mesh.SetVertices(corners.ToArray());
        mesh.SetTriangles(triangles.ToArray());
        return mesh;
    }
}
