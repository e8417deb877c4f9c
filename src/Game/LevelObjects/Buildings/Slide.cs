using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>A chute too slippery to stop on.</summary>
public class Slide : Component
{
    const float Thickness = 0.4f, OutlineWidth = 0.04f;

    public Vector2[] Points = [new(-2, 1), new(2, -1)];   // the surface, from top to bottom
    public Collider Collider;

    protected override void OnCreated()
    {
        Collider.Shape = Shape.Ground(Points, isClosed: false);
        Draw(Thickness, depth: Thickness / 2, Palette.Ink, overhang: OutlineWidth);
        Draw(Thickness - 2 * OutlineWidth, depth: Thickness / 2, Color.Parse("#3F7DF0"));
        Draw(0.08f, depth: 0.11f, Color.Parse("#86B4FF"));
    }

    void Draw(float width, float depth, Color color, float overhang = 0)
    {
        Vector2[] line = [.. Points.Select(point => point - new Vector2(0, depth))];
        line[0] += overhang * Vector2.Normalize(line[0] - line[1]);
        line[^1] += overhang * Vector2.Normalize(line[^1] - line[^2]);
        Object.Add(new LineVisual { Points = line, Width = width, Color = color, Order = -55 });
    }

    [Template("Prefabs/LevelObjects/Slide")]
    static SceneObject Build()
    {
        var collider = new Collider(Shape.Box(1, 1)) { Surface = LevelParts.IcySurface };
        return new("Slide", layer: "ground") { collider, new Slide { Collider = collider } };
    }
}
