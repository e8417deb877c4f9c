using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Fire;

/// <summary>Creates the visible parts of a fire.</summary>
static class FireParts
{
    public const int Order = 90;   // in front of figures

    static readonly Curve ShrinkCurve = new(new(0, 0.5f), new(0.3f, 1), new(1, 0));

    public static Particles CreateEmbers(float width) => new()
    {
        Sprite = Assets.Get<Sprite>("FX/fire#ember"), InWorldSpace = true, Order = Order + 1, Source = ParticleSource.Box(width, 0.2f),
        Lifetime = new(0.6f, 1.2f), Speed = new(1.5f, 3), Size = new(0.08f, 0.16f), Spin = new(-200, 200), SizeCurve = ShrinkCurve,
    };

    public static Particles CreateSmoke(float width) => new()
    {
        Sprite = Assets.Get<Sprite>("FX/effects#disc"), Color = Palette.Cream, EdgeColors = new((0, Color.Parse("#E8D5CC"))), InWorldSpace = true, Order = Order - 4,
        Source = ParticleSource.Box(width, 0.1f), Rate = 3, Lifetime = new(0.9f, 1.4f), Speed = new(1.2f, 1.8f), Size = new(0.25f, 0.45f), SizeCurve = ShrinkCurve,
    };

    /// <summary>Creates a flame from three overlapping layers.</summary>
    public static SceneObject BuildFlame(Vector2 position, float size)
    {
        var flame = new SceneObject("flame", position, scale: new(size));
        var sway = new FlameSway();
        flame.Add(sway);
        foreach ((string layer, int order) in new[] { ("back", 0), ("middle", 1), ("core", 2) })
            flame.Add(new SceneObject(layer) { LevelParts.CreatePicture("FX/fire#flame-" + layer, Order - 3 + order) });
        return flame;
    }
}
