namespace Mirevale.LevelObjects.Buildings;

/// <summary>The convex outline of a block, with its triangles and collision shape. Shared between blocks to save memory, because a level can have thousands of them.</summary>
/// <param name="outline">Clockwise, with coordinates from -1 to 1.</param>
public sealed class BlockForm(params Vector2[] outline)
{
    const int DiscCornerCount = 64;

    public static readonly BlockForm Disc = new([.. Enumerable.Range(0, DiscCornerCount).Select(static i => Geometry.Direction(-i * 360f / DiscCornerCount))]);
    static readonly Shape Circle = Shape.Circle(1);

    readonly Shape _polygon = Shape.Solid(outline);

    public Vector2[] Outline => outline;
    public ushort[] Triangles { get; } = Polygon.Triangulate(outline);

    /// <summary>Returns the collision shape. Unstretched discs get a true circle, which rolls smoothly.</summary>
    public Shape GetShape(Vector2 scale) => this == Disc && scale.X == scale.Y ? Circle : _polygon;
}
