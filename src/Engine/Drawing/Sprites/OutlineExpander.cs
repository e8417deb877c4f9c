using ShimSkiaSharp;

namespace Engine;

/// <summary>Expands every shape of a recorded drawing on all sides and redraws it in a single colour. Open strokes must have round caps.</summary>
static class OutlineExpander
{
    public static SKPicture Expand(SKPicture drawing, float width, SkiaSharp.SKColor ink)
    {
        var color = new SKColor(ink.Red, ink.Green, ink.Blue, ink.Alpha);
        return drawing with { Commands = [.. drawing.Commands!.Select(Widen)] };

        CanvasCommand Widen(CanvasCommand command) => command switch
        {
            DrawPathCanvasCommand { Paint: { } paint } path => path with { Paint = WidenPaint(paint) },
            ClipRectCanvasCommand { Rect: var r } clip => clip with { Rect = new(r.Left - width, r.Top - width, r.Right + width, r.Bottom + width) },
            _ => command,
        };

        SKPaint WidenPaint(SKPaint paint)
        {
            SKPaint widened = paint.Clone();
            bool isFilled = paint.Style == SKPaintStyle.Fill;
            (widened.Color, widened.Shader, widened.StrokeJoin) = (color, null, SKStrokeJoin.Round);
            (widened.Style, widened.StrokeWidth) = (isFilled ? SKPaintStyle.StrokeAndFill : paint.Style, 2 * width + (isFilled ? 0 : paint.StrokeWidth));
            return widened;
        }
    }
}
