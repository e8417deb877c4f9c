namespace Mirevale.LevelObjects.Buildings;

/// <summary>A convex outline, and what follows from it. One for all blocks that have it: there may be thousands.</summary>
/// <param name="outline">Clockwise, from -1 to 1 each way.</param>
public sealed class BlockForm(params Vector2[] outline)
{
    const int DiscCornerCount = 64;

    public static readonly BlockForm Disc = new([.. Enumerable.Range(0, DiscCornerCount).Select(static i => Geometry.Direction(-i * 360f / DiscCornerCount))]);

    static readonly Shape Circle = Shape.Circle(1);

    readonly Shape _polygon = Shape.Solid(outline);

    public Vector2[] Outline => outline;
    public ushort[] Triangles { get; } = Polygon.Triangulate(outline);

    /// <summary>A disc rolls smoothly as long as it is one.</summary>
    public Shape ShapeAt(Vector2 scale) => this == Disc && scale.X == scale.Y ? Circle : _polygon;
}
