using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine.Tests;

public class PainterTests
{
    static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    static Color At(Texture picture, int x, int y) => Color.Unpack(picture.Pixels[y * picture.Width + x]);

    [Fact]
    public void Textures_leave_the_graphics_card_when_disposed_or_forgotten()
    {
        using var host = new Offscreen(8, 8);
        Loop.Begin(host);
        GlRenderer renderer = host.Renderer;
        int DrawAndDrop(bool dispose)
        {
            for (int i = 0; i < 1000; i++)
            {
                Texture texture = i % 2 == 0 ? new Texture(4, 4) : new TargetTexture(4, 4);
                if (texture is TargetTexture target)
                    renderer.Begin(target, Matrix3x2.Identity, Red);
                renderer.Begin(null, Matrix3x2.Identity, null);
                renderer.Use(texture);
                renderer.DrawQuad(Box.Unit, Box.Unit, Matrix3x2.Identity, Color.White);
                if (dispose)
                    texture.Dispose();
            }
            renderer.Begin(null, Matrix3x2.Identity, null);
            return renderer.ResourceCount;
        }

        int before = DrawAndDrop(dispose: true);
        long bytes = renderer.Bytes;
        Assert.Equal(before, DrawAndDrop(dispose: true));
        Assert.Equal(bytes, renderer.Bytes);
        DrawAndDrop(dispose: false);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        renderer.Begin(null, Matrix3x2.Identity, null);
        Assert.InRange(renderer.ResourceCount, before, before + 2);   // the last ones may still lie on the stack
    }

    [Fact]
    public void Pictures_join_a_page_while_it_is_drawn_from_and_a_full_page_gives_way()
    {
        using var host = new Offscreen(64, 16);
        Loop.Begin(host);
        var pages = new TextureAtlas(32, levels: 3);
        using var paint = new SKPaint { Color = SKColors.Red };
        host.Renderer.Begin(null, Matrix3x2.Identity, Color.White);
        var seen = new List<Texture>();
        for (int i = 0; i < 4; i++)
        {
            (Texture page, Box area) = pages.Add(pages, 10, 10, canvas => { canvas.Clear(SKColors.Blue); canvas.DrawRect(0, 0, 10, 5, paint); });
            seen.Add(page);
            host.Renderer.Use(page);
            host.Renderer.DrawQuad(Box.FromCenter(new(i * 16 + 8, 8), new(10)), area, Matrix3x2.Identity, Color.White);
        }
        Texture picture = host.Renderer.ReadPixels(null);
        Assert.Equal(4, seen.Distinct().Count());
        for (int i = 0; i < 4; i++)
            Assert.Equal([Color.White, Blue, Red], new[] { 1, 4, 12 }.Select(y => At(picture, i * 16 + 3, y)));
    }

    [Fact]
    public void Pictures_take_the_room_of_those_that_nobody_holds()
    {
        using var host = new Offscreen(60, 20);
        Loop.Begin(host);
        var pages = new TextureAtlas(64);
        Texture held = Fill(pages, pages), full = Fill(pages, null);
        Assert.NotSame(held, full);
        GC.Collect();
        (Texture page, Box area) = pages.Add(pages, 60, 10, static canvas => canvas.Clear(SKColors.Blue));
        Assert.Same(full, page);
        Assert.Equal([Blue, Blue], new[] { 1, 58 }.Select(x => At(Shown(host, page, area), x, 10)));

        [MethodImpl(MethodImplOptions.NoInlining)]
        static Texture Fill(TextureAtlas pages, object? holder) =>
            Enumerable.Range(0, 4).Select(_ => pages.Add(holder ?? new(), 28, 28, static canvas => canvas.Clear(SKColors.Red)).Page).Distinct().Single();
    }

    [Fact]
    public void Pages_that_nobody_sees_rest_until_they_are_seen()
    {
        using var host = new Offscreen(60, 20);
        Loop.Begin(host);
        var pages = new TextureAtlas(64, levels: 3);
        (Texture Page, Box Area)[] pictures = [Add(10, SKColors.Red), Add(10, SKColors.Blue), Add(100, SKColors.Lime)];
        for (int round = 0; round < 2; round++)
        {
            Assert.Equal([Red, Blue, Green], pictures.Select(picture => At(Shown(host, picture.Page, picture.Area), 30, 10)));
            pages.Tidy(unloadAfter: 2);
            Shown(host, pictures[0].Page, pictures[0].Area);
            pages.Tidy(unloadAfter: 2);
            Assert.Equal([true, true, false], pictures.Select(static picture => picture.Page.GpuTexture is not null));
        }

        (Texture, Box) Add(int side, SKColor color) => pages.Add(pages, side, side, canvas => canvas.Clear(color));
    }

    static Texture Shown(Offscreen host, Texture page, Box area)
    {
        host.Renderer.Begin(null, Matrix3x2.Identity, Color.White);
        host.Renderer.Use(page);
        host.Renderer.DrawQuad(new(default, host.Size), area, Matrix3x2.Identity, Color.White);
        return host.Renderer.ReadPixels(null);
    }

    [Fact]
    public void Shaders_find_values_on_the_visual_then_on_themselves_then_anywhere()
    {
        using var host = new Offscreen(40, 10);
        Loop.Begin(host);
        Assets.Root = VisualTests.Art;
        Shader shader = Assets.Get<Shader>("tint")!;
        var own = new ShaderValues();
        Color Drawn(ShaderValues? values)
        {
            host.Renderer.Begin(null, Matrix3x2.Identity, Color.White);
            host.Renderer.Use(null, shader, values);
            host.Renderer.DrawQuad(Box.FromCenter(default, new(99)), Box.Unit, Matrix3x2.Identity, Color.White);
            return At(host.Renderer.ReadPixels(null), 0, 0);
        }

        Assert.Equal(Blue, Drawn(own));
        Shader.Global.Set("_Tint", Green);
        Assert.Equal(Green, Drawn(own));
        shader.Values.Set("_Tint", Red);
        Assert.Equal(Red, Drawn(own));
        own.Set("_Tint", Blue);
        own.Set("_Steps", [0, 0, 1]);
        Assert.Equal([Color.White, Red], new[] { Drawn(own), Drawn(null) });
    }

    [Fact]
    public void A_broken_shader_is_told_and_drawn_plainly()
    {
        using var host = new Offscreen(4, 4);
        Loop.Begin(host);
        var told = new List<string>();
        EngineLog.Sink = (_, text) => told.Add(text);
        try
        {
            host.Renderer.Begin(null, Matrix3x2.Identity, Color.White);
            host.Renderer.Use(null, new Shader("void main() { result = vec4(1) }") { Name = "Broken" });
            host.Renderer.DrawQuad(Box.FromCenter(default, new(99)), Box.Unit, Matrix3x2.Identity, Red);
        }
        finally
        {
            EngineLog.Sink = EngineLog.ToConsole;
        }
        Assert.Equal(Red, At(host.Renderer.ReadPixels(null), 0, 0));
        Assert.StartsWith("Shader 'Broken': 0:1", Assert.Single(told));
    }

    [Fact]
    public async Task Cameras_draw_into_textures_through_effects_and_under_pens()
    {
        using var host = new Offscreen(20, 20);
        Loop.Begin(host);
        using var target = new TargetTexture(10, 20);
        var swap = new Shader("void main() { result = texture(image, vec2(uv.x, 1.0 - uv.y)).brga; }");
        var line = new LineVisual { Points = [new(0, -9), new(0, 0)], Width = 99, Color = Red };
        var small = Scenes.Active.Add(new SceneObject { new Camera { Target = target, Background = Green } }).Get<Camera>()!;
        Scenes.Active.Add(new SceneObject { new Camera { Background = Blue, Effect = swap }, line });
        DebugDraw.World.Line(new(-99, 0), new(0, 0), Color.White, width: 2);
        DebugDraw.Screen.Quad(new(15, 0), new(15, 5), new(20, 5), new(20, 0), Green);
        Loop.Draw();

        Texture window = host.Renderer.ReadPixels(null), first = await target.ReadBack();
        Assert.Equal([Red, Green, Color.White], new[] { At(window, 5, 2), At(window, 17, 2), At(window, 5, 10) });
        Assert.Equal([Red, Green], new[] { At(first, 5, 5), At(first, 5, 15) });
        Assert.Equal((0.5f, new(7, 14)), (small.Aspect, small.View.Size));
        (small.MinAspect, small.FractionBelow) = (1, 0.25f);
        Assert.Equal((0.5f, new Box(new(-7, -10.5f), new(7, 17.5f))), (small.Aspect, small.View));
        small.Draw(target, only: []);
        Assert.Equal(Green, At(await target.ReadBack(), 5, 5));
        small.Draw(target, only: line);
        Assert.Equal(Red, At(await target.ReadBack(), 5, 5));
    }
}
