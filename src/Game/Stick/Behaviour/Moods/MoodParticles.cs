namespace Mirevale.Stick.Behaviour.Moods;

/// <summary>Creates the particles for terrified and dead figures.</summary>
static class MoodParticles
{
    const int Order = 99;   // sorting order in front of the figure

    static readonly Curve ShrinkCurve = new(new(0, 1), new(0.6f, 0.9f), new(1, 0));
    static readonly Gradient SoulFadeGradient = new() { Alphas = [(0, 0), (0.15f, 0.9f), (0.6f, 0.9f), (1, 0)] }, VomitColors = new((0, Color.Parse("#5DB05A")), (1, Color.Parse("#D3F283")));

    /// <summary>Creates an emitter for rising souls. It emits them only on request, with <see cref="Particles.Emit"/>.</summary>
    public static Particles CreateSoul() => new()
    {
        Sprite = Assets.Get<Sprite>("FX/effects#soul"),
        Emits = false,
        InWorldSpace = true,
        Order = Order,
        Lifetime = 2.4f,
        Speed = 0.2f,
        Size = 0.7f,
        Gravity = -0.9f,
        ColorCurve = SoulFadeGradient,
    };

    [Template("Particles/ThrowUp")]
    static SceneObject BuildVomitParticles() => new("ThrowUp", angle: -35)
    {
        new Particles
        {
            Sprite = Assets.Get<Sprite>("FX/effects#drop"),
            Source = ParticleSource.Cone(22),
            Emits = false,
            InWorldSpace = true,
            Order = Order,
            Rate = 45,
            Lifetime = new(0.5f, 0.8f),
            Speed = new(1.2f, 2.6f),
            Size = new(0.08f, 0.2f),
            Gravity = 9,
            LandingLayers = Layers.CreateSet("ground"),
            SizeCurve = ShrinkCurve,
            Colors = VomitColors,
        },
    };
}
