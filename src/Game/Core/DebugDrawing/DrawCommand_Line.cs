namespace Mirevale.Core.DebugDrawing;

public class DrawCommand_Line(Vector2 start, Vector2 end, Color color, bool arrowTip, float arrowTipSize) : DrawCommand
{
    public override void Draw(DebugDraw pen)
    {
        pen.Line(start, end, color);
        if (!arrowTip)
            return;
        Vector2 along = arrowTipSize * Geometry.Normalize(end - start), across = along.Perpendicular(clockwise: false) / 2;
        pen.Triangle(end - along + across, end, end - along - across, color);
    }
}
