using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>One of the two walls of a pipe that is seen cut open.</summary>
sealed class PipeWall
{
    const int Order = -56;
    const float Thickness = 0.2f, Outline = 0.04f;

    static readonly Color Tone = Color.Parse("#CFD2E4");

    /// <summary>A little longer, and under whatever joins it.</summary>
    readonly LineVisual _ends = new() { Order = Order, SubOrder = -1, Width = Thickness };
    readonly LineVisual _outline = new() { Order = Order, Width = Thickness };
    readonly LineVisual _steel = new() { Order = Order, Width = Thickness - 2 * Outline };
    readonly LineVisual _shine = new() { Order = Order, Width = Outline };
    readonly Collider _collider = new(Shape.Box(1, 1)) { Surface = LevelParts.Slippery };

    public void AddTo(SceneObject tube)
    {
        foreach (Component part in new Component[] { _ends, _outline, _steel, _shine, _collider })
            tube.Add(part);
    }

    public void Tint(Color steel)
    {
        _ends.Color = _outline.Color = Paint.Ink.Faded(steel.A);
        (_steel.Color, _shine.Color) = (steel * Tone, steel);
    }

    /// <param name="face">Where it begins, seen from inside the pipe.</param>
    /// <param name="side">1 if it lies to the left of that line, -1 to the right.</param>
    public void Build(Vector2[] face, int side)
    {
        _ends.Points = Along(Thickness / 2, longer: Outline);
        _outline.Points = Along(Thickness / 2);
        _steel.Points = Along(Thickness / 2);
        _shine.Points = Along(Thickness * 0.7f);
        _collider.Shape = Shape.Ground([.. Along(0), .. Along(Thickness).Reverse()]);

        Vector2[] Along(float depth, float longer = 0) => [.. face.Select((point, i) =>
        {
            Vector2 way = Geometry.Normalize(face[Math.Min(i + 1, face.Length - 1)] - face[Math.Max(i - 1, 0)]);
            Vector2 end = i == 0 ? -way : i == face.Length - 1 ? way : default;
            return point + new Vector2(-way.Y, way.X) * side * depth + end * longer;
        })];
    }
}
