namespace Mirevale.Core.DebugDrawing;

public class DrawCommand_Circle(DrawCommand_Circle.CircleArgs args) : DrawCommand
{
    const int Segments = 32;

    public record struct CircleArgs
    {
        public Vector2 center;
        public float radius;
        public float rotation;   // degrees; shown by a white line, unless the circle is filled
        public Color color;
        public bool fill;
    }

    public override void Draw(DebugDraw pen)
    {
        for (int i = 0; i < Segments; i++)
        {
            if (args.fill)
                pen.Triangle(args.center, GetPoint(i + 1), GetPoint(i), args.color);
            else
                pen.Line(GetPoint(i), GetPoint(i + 1), args.color);
        }
        if (!args.fill)
            pen.Line(args.center, GetPoint(0), Color.White);
    }

    Vector2 GetPoint(int index) => args.center + args.radius * Geometry.Direction(args.rotation + index * 360f / Segments);
}
