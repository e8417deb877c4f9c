using ShimSkiaSharp;

namespace Engine;

/// <summary>Expands every shape of a recorded drawing on all sides and redraws it in a single colour. Open strokes must have round caps.</summary>
static class OutlineExpander
{
    public static SKPicture Expand(SKPicture drawing, float width, SkiaSharp.SKColor ink)
    {
        var color = new SKColor(ink.Red, ink.Green, ink.Blue, ink.Alpha);
        return drawing with { Commands = [.. drawing.Commands!.Select(Wider)] };

        CanvasCommand Wider(CanvasCommand command) => command switch
        {
            DrawPathCanvasCommand { Paint: { } paint } path => path with { Paint = WiderPaint(paint) },
            ClipRectCanvasCommand { Rect: var r } clip => clip with { Rect = new(r.Left - width, r.Top - width, r.Right + width, r.Bottom + width) },
            _ => command,
        };

        SKPaint WiderPaint(SKPaint paint)
        {
            SKPaint wide = paint.Clone();
            bool isFilled = paint.Style == SKPaintStyle.Fill;
            (wide.Color, wide.Shader, wide.StrokeJoin) = (color, null, SKStrokeJoin.Round);
            (wide.Style, wide.StrokeWidth) = (isFilled ? SKPaintStyle.StrokeAndFill : paint.Style, 2 * width + (isFilled ? 0 : paint.StrokeWidth));
            return wide;
        }
    }
}
