using System.Numerics;
using Engine;
using Engine.Tests;

namespace Bench;

/// <summary>What a full picture costs where the processor draws it.</summary>
class Picture : IBench
{
    const int Side = 100;

    public string Budget => "17 ms, 10 draw calls";

    public void Run()
    {
        using var host = new Offscreen();
        Loop.Begin(host);
        Assets.Root = Repository.Content;
        Scenes.Active.Add(new SceneObject("Camera") { new Camera() });
        Scenes.Active.Add(new SceneObject("Hills", at: new(-12.5f, -7)) { new MeshVisual { Mesh = Hills(), Texture = Assets.Get<Texture>("Worlds/terrain-default#earth") } });
        Sprite[] sprites = [Assets.Get<Sprite>("Props/crate")!, Assets.Get<Sprite>("Sprites/TextIcons#Coins")!, Assets.Get<Sprite>("Vehicles/vehicles#minecart-wheel")!];
        for (int i = 0; i < 5000; i++)
            Scenes.Active.Add(new SceneObject("Thing", at: new(GameRandom.Between(-12, 12), GameRandom.Between(-7, 7)), turn: i, scale: new(0.25f)) { new SpriteVisual { Sprite = sprites[i % 3] } });
        Loop.Frame(60);
        int calls = host.Renderer.DrawCalls;
        Loop.Frame(1);
        Console.WriteLine($"{host.Renderer.DrawCalls - calls} draw calls");
        Measure.Print("picture of 5,000 sprites and 10,000 cells, until it can be read", 200, () => { Loop.Frame(1); host.Renderer.ReadPixels(null); });
        Measure.Print("reading alone", 200, () => host.Renderer.ReadPixels(null));
    }

    static Mesh Hills()
    {
        var corners = new List<Vertex>();
        var triangles = new List<ushort>();
        for (int y = 0; y <= Side; y++)
            for (int x = 0; x <= Side; x++)
            {
                corners.Add(new(new Vector2(x * 0.25f, y * 0.1f), uint.MaxValue, new Vector2(x, y) / 10));
                if (x == Side || y == Side)
                    continue;
                int at = y * (Side + 1) + x;
                foreach (int corner in new[] { at, at + 1, at + Side + 1, at + 1, at + Side + 2, at + Side + 1 })
                    triangles.Add((ushort)corner);
            }
        var mesh = new Mesh();
        mesh.SetVertices(corners.ToArray());
        mesh.SetTriangles(triangles.ToArray());
        return mesh;
    }
}
