using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public class VisualTests
{
    internal static readonly string ArtFolder = Path.Combine(Path.GetDirectoryName(GetSourcePath())!, "Art");
    static readonly Color Ink = Color.Parse("#231942"), Sun = Color.Parse("#FFC93C");

    static string GetSourcePath([CallerFilePath] string file = "") => file;
    static Sprite GetSprite(string name) => Assets.Get<Sprite>("shapes#" + name)!;

    [Fact]
    public void All_visuals_match_the_reference_image()
    {
        using var host = new OffscreenHost(640, 360);
        Loop.Begin(host);
        Assets.Root = ArtFolder;
        Scenes.Active.Add(new SceneObject("Camera") { new Camera { Size = 3.6f, Background = Color.Parse("#8ED8D4") } });

        void Add(float x, float y, params ReadOnlySpan<Visual> visuals)
        {
            var sceneObject = new SceneObject("Thing", position: new(x, y));
            foreach (Visual visual in visuals)
                sceneObject.Add(visual);
            Scenes.Active.Add(sceneObject);
        }

        Add(-5.8f, 2.2f, new SpriteVisual { Sprite = GetSprite("flag.edge") }, new SpriteVisual { Sprite = GetSprite("flag") });
        Scenes.Active.Add(new SceneObject("Mirrored", position: new(-3.4f, 2.2f), angle: 30, flipped: true, scale: new(1, 1.2f)) { new SpriteVisual { Sprite = GetSprite("flag"), Color = new(1, 1, 1, 0.6f) } });
        Add(-2.6f, 2, new SpriteVisual { Sprite = GetSprite("frame"), Mode = SpriteMode.Sliced, Size = new(1.8f, 1) });
        Add(-0.4f, 2, new SpriteVisual { Sprite = GetSprite("frame"), Mode = SpriteMode.Tiled, Size = new(1.5f, 1) });
        Scenes.Active.Add(new SceneObject("Framed", position: new(-0.6f, 3.2f), scale: new(4, 0.5f)) { new SpriteVisual { Sprite = GetSprite("frame"), Mode = SpriteMode.Framed } });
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
        Add(4.4f, -0.4f, new SpriteVisual { Sprite = GetSprite("frame"), Shader = tint });

        var runner = Scenes.Active.Add(new SceneObject("Runner", position: new(-1, -2)) { new TrailVisual { Width = 0.3f, Gradient = new((0, Ink)) { Alphas = [(0, 1), (1, 0)] } } });
        for (int i = 0; i < 30; i++)
        {
            runner.Position += Geometry.Direction(i * 10) * 0.2f;
            Loop.Frame(1);
        }
        ReferenceImage.AssertMatches("EveryVisual", host.Renderer.ReadPixels(null));
    }

    [Fact]
    public void Mirrored_and_rotated_sprites_match_their_colliders()
    {
        using var host = new OffscreenHost(200, 200);
        Loop.Begin(host);
        Assets.Root = ArtFolder;
        var camera = Scenes.Active.Add(new SceneObject { new Camera { Size = 1, Background = Color.White } }).Get<Camera>()!;
        var collider = new Collider(Shape.Solid([new(0.08f, 0.9f), new(0.7f, 0.7f), new(0.08f, 0.5f)]));
        Scenes.Active.Add(new SceneObject(angle: -20, scale: new(1.2f)) { new SceneObject(position: new(0.2f, -0.3f), angle: 50, flipped: true) { new SpriteVisual { Sprite = GetSprite("flag") }, collider } });
        Loop.Frame(1);
        Texture picture = host.Renderer.ReadPixels(null);
        int covered = 0, mismatched = 0;
        for (int i = 0; i < picture.Pixels.Length; i++)
        {
            bool isFlag = Color.Unpack(picture.Pixels[i]) is { R: > 0.9f, B: < 0.6f }, isCollider = collider.Contains(camera.ToWorld(new(i % 200 + 0.5f, i / 200 + 0.5f)));
            covered += isCollider ? 1 : 0;
            mismatched += isFlag == isCollider ? 0 : 1;
        }
        Assert.InRange(covered, 1500, 2000);
        Assert.InRange(mismatched, 0, 60);   // pixels along the edge
    }

    [Theory]
    [InlineData(10, 1900, 2000)]
    [InlineData(1900, 10, 0)]
    public void Sliced_sprites_are_visible_if_only_one_of_their_borders_is_in_view(float lower, float upper, float pivot)
    {
        using var host = new OffscreenHost(4, 4);
        Loop.Begin(host);
        Scenes.Active.Add(new SceneObject { new Camera { Background = Ink } });
        var sprite = new Sprite(new Texture(1, 1) { Pixels = { [0] = Sun.Packed } }) { Size = new(9999, 2000), Pivot = new(5000, pivot), Border = new(0, lower, 0, upper) };
        Scenes.Active.Add(new SceneObject { new SpriteVisual { Sprite = sprite, Mode = SpriteMode.Sliced, Size = new(99, 20) } });
        Loop.Frame(1);
        Assert.Contains(Sun.Packed, host.Renderer.ReadPixels(null).Pixels);
    }

    /// <summary>Lines can be drawn before their first frame, when they don't have any points yet.</summary>
    [Fact]
    public void Closed_lines_can_be_drawn_without_points()
    {
        using var host = new OffscreenHost(4, 4);
        Loop.Begin(host);
        new LineVisual { Closed = true, InWorldSpace = true }.Draw(host.Renderer, Scenes.Active.Add(new SceneObject { new Camera() }).Get<Camera>()!);
    }

    [Fact]
    public void Visuals_are_drawn_by_order_and_then_by_age()
    {
        using var host = new OffscreenHost(4, 4);
        Loop.Begin(host);
        Scenes.Active.Add(new SceneObject { new Camera() });
        SpriteVisual AddFullscreen(Color color) => Scenes.Active.Add(new SceneObject { new SpriteVisual { Sprite = new(new Texture(1, 1) { Pixels = { [0] = color.Packed } }) { Size = new(9999), Pivot = new(5000) } } }).Get<SpriteVisual>()!;
        Color red = new(1, 0, 0), green = new(0, 1, 0), blue = new(0, 0, 1);
        Color GetVisibleColor()
        {
            Loop.Frame(1);
            return Color.Unpack(host.Renderer.ReadPixels(null).Pixels[0]);
        }

        SpriteVisual first = AddFullscreen(red), second = AddFullscreen(green), third = AddFullscreen(blue);
        Assert.Equal(blue, GetVisibleColor());
        first.Order = 1;
        Assert.Equal(red, GetVisibleColor());
        first.Enabled = false;
        third.Object.Destroy();
        Assert.Equal(green, GetVisibleColor());
        (first.Enabled, first.Order) = (true, 0);
        Assert.Equal(green, GetVisibleColor());
        second.Order = -1;
        Assert.Equal(red, GetVisibleColor());
    }

    [Fact]
    public void Visibility_is_known_without_rendering()
    {
        Loop.Begin();
        Scenes.Active.Add(new SceneObject { new Camera() });
        LineVisual AddLine(float x) => Scenes.Active.Add(new SceneObject(position: new(x, 0)) { new LineVisual { Points = [default, new(1, 0)] } }).Get<LineVisual>()!;
        LineVisual near = AddLine(12), far = AddLine(13), left = AddLine(-13.5f);
        Loop.Frame(1);
        Assert.Equal([true, false, true], new[] { near, far, left }.Select(v => v.IsVisible));
        near.Object.Position += new Vector2(5, 0);
        Loop.Frame(1);
        Assert.False(near.IsVisible);
        Scenes.Active.Add(new SceneObject(position: new(99, 0)) { new Camera { Order = 1 } });   // draws over everything the first camera shows
        Loop.Frame(1);
        Assert.False(left.IsVisible);
    }
}
