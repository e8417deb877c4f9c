using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine.Tests;

public class RendererTests
{
    static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    static Color GetPixel(Texture picture, int x, int y) => Color.Unpack(picture.Pixels[y * picture.Width + x]);

    [Fact]
    public void Textures_leave_the_GPU_when_disposed_or_collected()
    {
        using var host = new OffscreenHost(8, 8);
        Loop.Begin(host);
        GlRenderer renderer = host.Renderer;
        int DrawAndDrop(bool dispose)
        {
            for (int i = 0; i < 1000; i++)
            {
                Texture texture = i % 2 == 0 ? new Texture(4, 4) : new RenderTexture(4, 4);
                if (texture is RenderTexture target)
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

        int countBefore = DrawAndDrop(dispose: true);
        long bytes = renderer.Bytes;
        Assert.Equal(countBefore, DrawAndDrop(dispose: true));
        Assert.Equal(bytes, renderer.Bytes);
        DrawAndDrop(dispose: false);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        renderer.Begin(null, Matrix3x2.Identity, null);
        Assert.InRange(renderer.ResourceCount, countBefore, countBefore + 2);   // the stack may still hold references to the last textures
    }

    [Fact]
    public void Pictures_can_join_an_atlas_page_in_use_and_full_pages_are_replaced()
    {
        using var host = new OffscreenHost(64, 16);
        Loop.Begin(host);
        var atlas = new TextureAtlas(32, levels: 3);
        using var paint = new SKPaint { Color = SKColors.Red };
        host.Renderer.Begin(null, Matrix3x2.Identity, Color.White);
        var usedPages = new List<Texture>();
        for (int i = 0; i < 4; i++)
        {
            (Texture page, Box area) = atlas.Add(atlas, 10, 10, canvas => { canvas.Clear(SKColors.Blue); canvas.DrawRect(0, 0, 10, 5, paint); });
            usedPages.Add(page);
            host.Renderer.Use(page);
            host.Renderer.DrawQuad(Box.FromCenter(new(i * 16 + 8, 8), new(10)), area, Matrix3x2.Identity, Color.White);
        }
        Texture picture = host.Renderer.ReadPixels(null);
        Assert.Equal(4, usedPages.Distinct().Count());
        for (int i = 0; i < 4; i++)
            Assert.Equal([Color.White, Blue, Red], new[] { 1, 4, 12 }.Select(y => GetPixel(picture, i * 16 + 3, y)));
    }

    [Fact]
    public void Pictures_reuse_the_atlas_space_of_collected_ones()
    {
        using var host = new OffscreenHost(60, 20);
        Loop.Begin(host);
        var atlas = new TextureAtlas(64);
        Texture usedPage = Fill(atlas, atlas), freedPage = Fill(atlas, null);
        Assert.NotSame(usedPage, freedPage);
        GC.Collect();
        (Texture page, Box area) = atlas.Add(atlas, 60, 10, static canvas => canvas.Clear(SKColors.Blue));
        Assert.Same(freedPage, page);
        Assert.Equal([Blue, Blue], new[] { 1, 58 }.Select(x => GetPixel(DrawArea(host, page, area), x, 10)));

        [MethodImpl(MethodImplOptions.NoInlining)]
        static Texture Fill(TextureAtlas atlas, object? owner) =>
            Enumerable.Range(0, 4).Select(_ => atlas.Add(owner ?? new(), 28, 28, static canvas => canvas.Clear(SKColors.Red)).Page).Distinct().Single();
    }

    [Fact]
    public void Unused_atlas_pages_are_unloaded_until_drawn_again()
    {
        using var host = new OffscreenHost(60, 20);
        Loop.Begin(host);
        var atlas = new TextureAtlas(64, levels: 3);
        (Texture Page, Box Area)[] pictures = [Add(10, SKColors.Red), Add(10, SKColors.Blue), Add(100, SKColors.Lime)];
        for (int pass = 0; pass < 2; pass++)
        {
            Assert.Equal([Red, Blue, Green], pictures.Select(picture => GetPixel(DrawArea(host, picture.Page, picture.Area), 30, 10)));
            atlas.Tidy(unloadAfter: 2);
            DrawArea(host, pictures[0].Page, pictures[0].Area);
            atlas.Tidy(unloadAfter: 2);
            Assert.Equal([true, true, false], pictures.Select(static picture => picture.Page.GpuTexture is not null));
        }

        (Texture, Box) Add(int side, SKColor color) => atlas.Add(atlas, side, side, canvas => canvas.Clear(color));
    }

    static Texture DrawArea(OffscreenHost host, Texture page, Box area)
    {
        host.Renderer.Begin(null, Matrix3x2.Identity, Color.White);
        host.Renderer.Use(page);
        host.Renderer.DrawQuad(new(default, host.Size), area, Matrix3x2.Identity, Color.White);
        return host.Renderer.ReadPixels(null);
    }

    [Fact]
    public void Shader_values_come_from_the_visual_then_the_shader_then_the_globals()
    {
        using var host = new OffscreenHost(40, 10);
        Loop.Begin(host);
        Assets.Root = VisualTests.ArtFolder;
        Shader shader = Assets.Get<Shader>("tint")!;
        var visualValues = new ShaderValues();
        Color DrawWith(ShaderValues? values)
        {
            host.Renderer.Begin(null, Matrix3x2.Identity, Color.White);
            host.Renderer.Use(null, shader, values);
            host.Renderer.DrawQuad(Box.FromCenter(default, new(99)), Box.Unit, Matrix3x2.Identity, Color.White);
            return GetPixel(host.Renderer.ReadPixels(null), 0, 0);
        }

        Assert.Equal(Blue, DrawWith(visualValues));
        Shader.Global.Set("_Tint", Green);
        Assert.Equal(Green, DrawWith(visualValues));
        shader.Values.Set("_Tint", Red);
        Assert.Equal(Red, DrawWith(visualValues));
        visualValues.Set("_Tint", Blue);
        visualValues.Set("_Steps", [0, 0, 1]);
        Assert.Equal([Color.White, Red], new[] { DrawWith(visualValues), DrawWith(null) });
    }

    [Fact]
    public void A_broken_shader_is_logged_and_replaced_by_the_default()
    {
        using var host = new OffscreenHost(4, 4);
        Loop.Begin(host);
        var logged = new List<string>();
        EngineLog.Sink = (_, text) => logged.Add(text);
        try
        {
            host.Renderer.Begin(null, Matrix3x2.Identity, Color.White);
            host.Renderer.Use(null, new Shader("void main() { result = vec4(1) }") { Name = "Broken" });
            host.Renderer.DrawQuad(Box.FromCenter(default, new(99)), Box.Unit, Matrix3x2.Identity, Red);
        }
        finally
        {
            EngineLog.Sink = EngineLog.WriteToConsole;
        }
        Assert.Equal(Red, GetPixel(host.Renderer.ReadPixels(null), 0, 0));
        Assert.StartsWith("Shader 'Broken': 0:1", Assert.Single(logged));
    }

    [Fact]
    public async Task Cameras_can_have_target_textures_effects_and_debug_drawing()
    {
        using var host = new OffscreenHost(20, 20);
        Loop.Begin(host);
        using var target = new RenderTexture(10, 20);
        var swapColors = new Shader("void main() { result = texture(image, vec2(uv.x, 1.0 - uv.y)).brga; }");
        var line = new LineVisual { Points = [new(0, -9), new(0, 0)], Width = 99, Color = Red };
        var targetCamera = Scenes.Active.Add(new SceneObject { new Camera { Target = target, Background = Green } }).Get<Camera>()!;
        Scenes.Active.Add(new SceneObject { new Camera { Background = Blue, Effect = swapColors }, line });
        DebugDraw.World.Line(new(-99, 0), new(0, 0), Color.White, width: 2);
        DebugDraw.Screen.Quad(new(15, 0), new(15, 5), new(20, 5), new(20, 0), Green);
        Loop.Draw();

        Texture window = host.Renderer.ReadPixels(null), rendered = await target.ReadBack();
        Assert.Equal([Red, Green, Color.White], new[] { GetPixel(window, 5, 2), GetPixel(window, 17, 2), GetPixel(window, 5, 10) });
        Assert.Equal([Red, Green], new[] { GetPixel(rendered, 5, 5), GetPixel(rendered, 5, 15) });
        Assert.Equal((0.5f, new(7, 14)), (targetCamera.Aspect, targetCamera.View.Size));
        (targetCamera.MinAspect, targetCamera.ExtraHeightBelow) = (1, 0.25f);
        Assert.Equal((0.5f, new Box(new(-7, -10.5f), new(7, 17.5f))), (targetCamera.Aspect, targetCamera.View));
        targetCamera.Draw(target, visuals: []);
        Assert.Equal(Green, GetPixel(await target.ReadBack(), 5, 5));
        targetCamera.Draw(target, visuals: line);
        Assert.Equal(Red, GetPixel(await target.ReadBack(), 5, 5));
    }
}
