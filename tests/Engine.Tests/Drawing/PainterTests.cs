using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

public class PainterTests
{
    [Fact]
    public void Pages_textures_and_targets()
    {
        using var host = new Offscreen(64, 32);
        Loop.Begin(host);
        IPainter painter = host.Painter;
        var pages = new Pages(64, levels: 3);
        using var red = new SKPaint { Color = SKColors.Red };
        (Texture page, Box area) = pages.Add(10, 20, canvas => { canvas.Clear(SKColors.Blue); canvas.DrawRect(0, 0, 10, 5, red); });
        painter.Begin(null, Matrix3x2.Identity, Color.White);
        painter.Use(page);
        ReadOnlySpan<Vertex> corners = [new(new(4, 4), uint.MaxValue, area.Low), new(new(4, 24), uint.MaxValue, new(area.Low.X, area.High.Y)), new(new(14, 24), uint.MaxValue, area.High), new(new(14, 4), uint.MaxValue, new(area.High.X, area.Low.Y))];
        painter.Quads(corners);
        Texture picture = painter.Read(null);
        string At(int x, int y) => picture.Pixels[y * 64 + x].ToString("X8");
        Assert.Equal(["FFFFFFFF", "FFFF0000", "FF0000FF", "FF0000FF"], [At(2, 2), At(5, 5), At(13, 20), At(4, 23)]);
    }
}
