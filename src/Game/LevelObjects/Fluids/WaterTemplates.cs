namespace Mirevale.LevelObjects.Fluids;

static class WaterTemplates
{
    /// <summary>Before and behind all that lies in it.</summary>
    const int InFront = 100, Behind = -80;

    const float Width = 8, Height = 4;

    [Template("Prefabs/LevelObjects/Water")]
    static SceneObject Water()
    {
        Mesh still = LevelParts.Rectangle(Box.At(default, new(Width, Height)));   // the map editor shows it so
        var water = new Water
        {
            FluidCollider = new(Shape.Box(Width, Height)) { IsTrigger = true },
            density = 1000, propDensity = 200, stickmanDensity = 700, minDrag = 1.5f, minAngularDrag = 1.5f,
            meshRend = Layer(still, InFront), backRend = Layer(still, Behind),
            SplashSound = LevelParts.Effect("SplashSmall"), CrashSound = LevelParts.Effect("Splash"), Crown = Crown(),
        };
        water.Tint = Color.Parse("#2F94AD");
        return new("Water", layer: "zone") { water, water.FluidCollider, water.backRend, water.meshRend, new UnderwaterSound { Fluid = water }, new SceneObject("crown") { water.Crown } };
    }

    static MeshVisual Layer(Mesh mesh, int order) => new() { Mesh = mesh, Order = order, Shader = Assets.Get<Shader>("FX/Water") };

    static Particles Crown() => new()
    {
        Sprite = Assets.Get<Sprite>("FX/effects#disc"), Source = ParticleSource.Figure(Crown), Emits = false, InWorld = true, Order = InFront - 1,
        Life = new(0.5f, 0.9f), Speed = new(0.1f, 0.7f), Size = new(0.16f, 0.4f), Gravity = 12, Edge = new([(0, Paint.Cream)]), SizeCurve = new(new(0, 1), new(1, 0.4f)),
    };

    /// <summary>Five points, which lean outwards.</summary>
    static Vector2 Crown(float share) => new(share - 0.5f, 0.6f + 0.4f * MathF.Abs(share * 10 % 2 - 1));
}
