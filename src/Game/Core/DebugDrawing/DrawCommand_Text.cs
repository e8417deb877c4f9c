namespace Mirevale.Core.DebugDrawing;

public class DrawCommand_Text(string? text, Vector2 center, Color color, float size, bool drawBackground) : DrawCommand
{
    static readonly Color BackgroundColor = new(0, 0, 0, 0.7f);

    readonly TextBlock _block = new() { Text = text ?? "", FontSize = size };

    public override void Draw(DebugDraw pen)
    {
        if (drawBackground)
        {
            (Vector2 low, Vector2 high) = Box.FromCenter(center, new Vector2(_block.Width, _block.Height) + new Vector2(size * 0.2f));
            pen.Quad(low, new(low.X, high.Y), high, new(high.X, low.Y), BackgroundColor);
        }
        pen.Text(_block.Text, center, color, size / Unit);
    }
}
