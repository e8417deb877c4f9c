using Mirevale.Core.DebugDrawing;

namespace Mirevale.Unused;

/// <summary>Draws lines and circles for debugging. Each shape stays visible until another shape with the same name replaces it.</summary>
public class GizmosHelper : SinglentonComponent<GizmosHelper>
{
    readonly OrderedDictionary<string, (Vector2 A, Vector2 B, Color Color)> _lines = [];
    readonly OrderedDictionary<string, DrawCommand_Circle.CircleArgs> _spheres = [];

    public void DrawLine(Vector2 a, Vector2 b, Color color, string name) => _lines[name] = (a, b, color);

    public void DrawSphere(Vector2 position, float radius, Color color, string name, bool isWired = true) =>
        _spheres[name] = new() { center = position, radius = radius, color = color, fill = !isWired };

    protected override void OnLateFrame()
    {
        foreach ((Vector2 a, Vector2 b, Color color) in _lines.Values)
            MDraw.Line(a, b, color, arrowTip: false);
        foreach (DrawCommand_Circle.CircleArgs sphere in _spheres.Values)
            MDraw.Circle(sphere);
    }
}
