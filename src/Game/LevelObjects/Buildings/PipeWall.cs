using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>One of the two walls of a <see cref="Pipe"/>.</summary>
sealed class PipeWall
{
    const int Order = -56;
    const float Thickness = 0.2f, OutlineWidth = 0.04f;

    static readonly Color SteelTint = Color.Parse("#CFD2E4");

    readonly LineVisual _ends = new() { Order = Order, SubOrder = -1, Width = Thickness };   // outlines both ends; hidden behind any adjoining pipe
    readonly LineVisual _outline = new() { Order = Order, Width = Thickness };
    readonly LineVisual _steel = new() { Order = Order, Width = Thickness - 2 * OutlineWidth };
    readonly LineVisual _highlight = new() { Order = Order, Width = OutlineWidth };
    readonly Collider _collider = new(Shape.Box(1, 1)) { Surface = LevelParts.SlipperySurface };

    public void AddTo(SceneObject tube)
    {
        foreach (Component component in new Component[] { _ends, _outline, _steel, _highlight, _collider })
            tube.Add(component);
    }

    public void Tint(Color steel)
    {
        _ends.Color = _outline.Color = Palette.Ink.Faded(steel.A);
        (_steel.Color, _highlight.Color) = (steel * SteelTint, steel);
    }

    /// <param name="face">The wall's inner face.</param>
    /// <param name="side">1 if the wall is to the left of its inner face, -1 if it is to the right.</param>
    public void Build(Vector2[] face, int side)
    {
        _ends.Points = OffsetFace(Thickness / 2, overhang: OutlineWidth);
        _outline.Points = OffsetFace(Thickness / 2);
        _steel.Points = OffsetFace(Thickness / 2);
        _highlight.Points = OffsetFace(Thickness * 0.7f);
        _collider.Shape = Shape.Ground([.. OffsetFace(0), .. OffsetFace(Thickness).Reverse()]);

        Vector2[] OffsetFace(float depth, float overhang = 0) => [.. face.Select((point, i) =>
        {
            Vector2 direction = Geometry.Normalize(face[Math.Min(i + 1, face.Length - 1)] - face[Math.Max(i - 1, 0)]);
            Vector2 outward = i == 0 ? -direction : i == face.Length - 1 ? direction : default;
            return point + new Vector2(-direction.Y, direction.X) * side * depth + outward * overhang;
        })];
    }
}
