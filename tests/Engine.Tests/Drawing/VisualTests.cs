using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public class VisualTests
{
    internal static readonly string Art = Path.Combine(Path.GetDirectoryName(Here())!, "Art");
    static readonly Color Ink = Color.Parse("#231942"), Sun = Color.Parse("#FFC93C");

    static string Here([CallerFilePath] string file = "") => file;
    static Sprite Sprite(string name) => Assets.Get<Sprite>("shapes#" + name)!;

    [Fact]
    public void Every_visual_in_one_picture()
    {
        using var host = new Offscreen(640, 360);
        Loop.Begin(host);
        Assets.Root = Art;
        Scenes.Active.Add(new SceneObject("Camera") { new Camera { Size = 3.6f, Background = Color.Parse("#8ED8D4") } });

        void Add(float x, float y, params ReadOnlySpan<Visual> visuals)
        {
            var thing = new SceneObject("Thing", at: new(x, y));
            foreach (Visual visual in visuals)
                thing.Add(visual);
            Scenes.Active.Add(thing);
        }

        Add(-5.8f, 2.2f, new SpriteVisual { Sprite = Sprite("flag.edge") }, new SpriteVisual { Sprite = Sprite("flag") });
        Scenes.Active.Add(new SceneObject("Mirrored", at: new(-3.4f, 2.2f), turn: 30, flipped: true, scale: new(1, 1.2f)) { new SpriteVisual { Sprite = Sprite("flag"), Color = new(1, 1, 1, 0.6f) } });
        Add(-2.6f, 2, new SpriteVisual { Sprite = Sprite("frame"), Mode = SpriteMode.Sliced, Size = new(1.8f, 1) });
        Add(-0.4f, 2, new SpriteVisual { Sprite = Sprite("frame"), Mode = SpriteMode.Tiled, Size = new(1.5f, 1) });
        Scenes.Active.Add(new SceneObject("Framed", at: new(-0.6f, 3.2f), scale: new(4, 0.5f)) { new SpriteVisual { Sprite = Sprite("frame"), Mode = SpriteMode.Framed } });
        Add(1.6f, 2.2f, new LineVisual { Points = [new(0, 0), new(1, 0.8f), new(2, 0), new(0.9f, 0.2f)], Width = 0.2f, Gradient = new((0, Ink), (1, Sun)), WidthCurve = new(new(0, 1), new(1, 0.2f)) });
        Add(4.2f, 2, new LineVisual { Points = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)], Closed = true, Width = 0.1f, Color = Ink });

        Vector2[] outline = [new(0, 0), new(2, 0), new(2, 0.5f), new(0.5f, 0.5f), new(0.5f, 1.5f), new(0, 1.5f)];
        Texture tiles = Assets.Get<Texture>("shapes#frame")!;
        tiles.Repeats = true;
        var corner = new MeshVisual { Texture = tiles };
        corner.Mesh.SetVertices([.. outline.Select(p => new Vertex(p, uint.MaxValue, p * 2))]);
        corner.Mesh.SetTriangles(Polygon.Triangulate(outline));
        Add(-5.8f, -0.5f, corner);
        Add(-3, 0.5f, new LineVisual { Points = [new(0, 0), new(2.5f, 0.6f)], Width = 0.4f, Texture = tiles, Repeats = 6 });
        Add(1.5f, 0.4f, new TextVisual { Text = "Every visual", FontSize = 50, Bold = true, Color = Ink });
        Add(-4.5f, -2.5f, new Particles { Bursts = [new(0, 30)], Lifetime = 2, Speed = new(0.3f, 1.5f), Size = new(0.1f, 0.4f), Gravity = 1, Colors = new((0, Sun), (1, Ink)), SizeCurve = new(new(0, 1), new(1, 0)) });
        var tint = new Shader("uniform float _Grey; void main() { vec4 c = texture(image, uv) * color; result = vec4(mix(c.rgb, vec3(dot(c.rgb, vec3(0.33))), _Grey), c.a); }");
        tint.Values.Set("_Grey", 1);
        Add(4.4f, -0.4f, new SpriteVisual { Sprite = Sprite("frame"), Shader = tint });

        var runner = Scenes.Active.Add(new SceneObject("Runner", at: new(-1, -2)) { new TrailVisual { Width = 0.3f, Gradient = new((0, Ink)) { Alphas = [(0, 1), (1, 0)] } } });
        for (int i = 0; i < 30; i++)
        {
            runner.Position += Geometry.Direction(i * 10) * 0.2f;
            Loop.Frame(1);
        }
        StoredPicture.Check("EveryVisual", host.Renderer.ReadPixels(null));
    }

    [Fact]
    public void A_mirrored_and_turned_sprite_covers_its_collider()
    {
        using var host = new Offscreen(200, 200);
        Loop.Begin(host);
        Assets.Root = Art;
        var camera = Scenes.Active.Add(new SceneObject { new Camera { Size = 1, Background = Color.White } }).Get<Camera>()!;
        var collider = new Collider(Shape.Solid([new(0.08f, 0.9f), new(0.7f, 0.7f), new(0.08f, 0.5f)]));
        Scenes.Active.Add(new SceneObject(turn: -20, scale: new(1.2f)) { new SceneObject(at: new(0.2f, -0.3f), turn: 50, flipped: true) { new SpriteVisual { Sprite = Sprite("flag") }, collider } });
        Loop.Frame(1);
        Texture picture = host.Renderer.ReadPixels(null);
        int covered = 0, wrong = 0;
        for (int i = 0; i < picture.Pixels.Length; i++)
        {
            bool isFlag = Color.Unpack(picture.Pixels[i]) is { R: > 0.9f, B: < 0.6f }, isCollider = collider.Contains(camera.ToWorld(new(i % 200 + 0.5f, i / 200 + 0.5f)));
            covered += isCollider ? 1 : 0;
            wrong += isFlag == isCollider ? 0 : 1;
        }
        Assert.InRange(covered, 1500, 2000);
        Assert.InRange(wrong, 0, 60);   // its edge
    }

    /// <summary>It gets them in its first frame, which may come after it is drawn.</summary>
    [Fact]
    public void A_closed_line_without_points_is_nothing_to_draw()
    {
        using var host = new Offscreen(4, 4);
        Loop.Begin(host);
        new LineVisual { Closed = true, InWorld = true }.Draw(host.Renderer, Scenes.Active.Add(new SceneObject { new Camera() }).Get<Camera>()!);
    }

    [Fact]
    public void The_higher_order_lies_in_front_and_among_equal_ones_the_younger()
    {
        using var host = new Offscreen(4, 4);
        Loop.Begin(host);
        Scenes.Active.Add(new SceneObject { new Camera() });
        SpriteVisual Full(Color color) => Scenes.Active.Add(new SceneObject { new SpriteVisual { Sprite = new(new Texture(1, 1) { Pixels = { [0] = color.Packed } }) { Size = new(9999), Pivot = new(5000) } } }).Get<SpriteVisual>()!;
        Color red = new(1, 0, 0), green = new(0, 1, 0), blue = new(0, 0, 1);
        Color Seen()
        {
            Loop.Frame(1);
            return Color.Unpack(host.Renderer.ReadPixels(null).Pixels[0]);
        }

        SpriteVisual first = Full(red), second = Full(green), third = Full(blue);
        Assert.Equal(blue, Seen());
        first.Order = 1;
        Assert.Equal(red, Seen());
        first.Enabled = false;
        third.Object.Destroy();
        Assert.Equal(green, Seen());
        (first.Enabled, first.Order) = (true, 0);
        Assert.Equal(green, Seen());
        second.Order = -1;
        Assert.Equal(red, Seen());
    }

    [Fact]
    public void What_is_seen_is_known_without_a_picture()
    {
        Loop.Begin();
        Scenes.Active.Add(new SceneObject { new Camera() });
        LineVisual At(float x) => Scenes.Active.Add(new SceneObject(at: new(x, 0)) { new LineVisual { Points = [default, new(1, 0)] } }).Get<LineVisual>()!;
        LineVisual near = At(12), far = At(13), left = At(-13.5f);
        Loop.Frame(1);
        Assert.Equal([true, false, true], new[] { near, far, left }.Select(v => v.IsVisible));
        near.Object.Position += new Vector2(5, 0);
        Loop.Frame(1);
        Assert.False(near.IsVisible);
        Scenes.Active.Add(new SceneObject(at: new(99, 0)) { new Camera { Order = 1 } });   // covers what the first one draws
        Loop.Frame(1);
        Assert.False(left.IsVisible);
    }
}
