using Mirevale.Gameplay;

namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>A laser that ends in a dot on whatever it hits.</summary>
public class LaserBeam : Component
{
    const int Order = 88;
    const float FaintOpacity = 0.65f, HaloOpacity = 0.45f;

    public LineVisual line;
    public float maxDistance = 50;   // metres

    /// <summary>Where the beam starts. The beam points along this object's right axis.</summary>
    public SceneObject t;
    public LineVisual Halo;
    public SpriteVisual Dot;

    protected virtual Vector2 Start => t.Position;

    public void Show(bool isOn) => (line.Enabled, Halo.Enabled, Dot.Enabled) = (isOn, isOn, isOn);

    /// <param name="isReady">Whether the figure is ready to shoot. Until then, the laser is faint.</param>
    public void Draw(Color color, LayerSet obstacles, bool isReady)
    {
        color = color.Faded(isReady ? 1 : FaintOpacity);
        Vector2 start = line.Points[0] = Start;
        line.Points[1] = Dot.Object.Position = Physics.Raycast(start, t.Right, maxDistance, obstacles, out RayHit hit) ? hit.Point : start + t.Right * maxDistance;
        (line.Color, Dot.Color, Halo.Color) = (color, color, Palette.Cream.Faded(color.A * HaloOpacity));   // a pale halo, because the beam is as dark as some backgrounds
    }

    /// <summary>Creates the object and visuals for a laser, which is initially off.</summary>
    internal static SceneObject Build(LaserBeam beam)
    {
        Vector2[] points = new Vector2[2];
        var dot = new SceneObject("dot", scale: new(0.16f)) { LevelParts.CreatePicture("FX/effects#disc", Order + 1) };
        beam.Dot = dot.Get<SpriteVisual>()!;
        beam.line = new() { Points = points, InWorldSpace = true, Width = 0.08f, Order = Order };
        beam.Halo = new() { Points = points, InWorldSpace = true, Width = 0.18f, Order = Order - 1 };
        beam.Show(false);
        return new("beam") { beam, beam.line, beam.Halo, dot };
    }
}
