namespace Mirevale.Effects.Bursts;

/// <summary>Creates the building blocks of particle effects.</summary>
static class ParticleFactory
{
    public const int Order = 100;   // in front of figures and objects

    public static readonly Curve ShrinkCurve = new(new(0, 1), new(0.6f, 0.8f), new(1, 0)), GrowCurve = new(new(0, 0.2f, 0, 2.4f), new(1, 1, 0, 0)), SwellCurve = new(new(0, 0.4f, 0, 4), new(0.35f, 1, 0, 0), new(1, 0, -2, 0));
    static readonly Gradient FadeOutGradient = new() { Alphas = [(0, 1), (0.5f, 1), (1, 0)] };

    /// <summary>Creates particles that all appear at the same time and stay behind when the effect moves.</summary>
    public static Particles CreateBurst(string sprite, int count, ParticleSource source) =>
        new() { Sprite = Assets.Get<Sprite>("FX/effects#" + sprite), Bursts = [new(0, count)], Source = source, Loops = false, InWorldSpace = true, Order = Order };

    /// <summary>Creates a single sprite that quickly grows and fades.</summary>
    public static Particles CreateFlash(string sprite, float lifetime, float size)
    {
        Particles flash = CreateBurst(sprite, 1, ParticleSource.Point);
        flash.Lifetime = lifetime;
        flash.Speed = 0;
        flash.Size = size;
        flash.SizeCurve = GrowCurve;
        flash.ColorCurve = FadeOutGradient;
        return flash;
    }

    /// <summary>Creates tumbling debris. Each piece has one of the given colours.</summary>
    public static Particles CreateDebris(string sprite, int count, ParticleSource source, RandomRange size, params string[] colors)
    {
        Particles debris = CreateBurst(sprite, count, source);
        debris.Lifetime = new(0.5f, 0.9f);
        debris.Speed = new(2, 7);
        debris.Size = size;
        debris.Gravity = 14;
        debris.SizeCurve = ShrinkCurve;
        (debris.Angle, debris.Spin, debris.Colors) = (new(0, 360), new(-500, 500), CreateColorPalette(colors));
        return debris;
    }

    /// <summary>Creates puffs of dust or smoke that merge into a cloud, rise and break up. Each has a base colour, a shaded edge and a highlight.</summary>
    public static Particles CreatePuffs(int count, ParticleSource source, RandomRange size, string color = "#E8D5CC", string shade = "#C9B4BE", string light = "#FFF4DE")
    {
        Particles puffs = CreateBurst("disc", count, source);
        puffs.Lifetime = new(0.35f, 0.6f);
        puffs.Speed = new(1, 4);
        puffs.Size = size;
        puffs.Drag = 4;
        puffs.Gravity = -1;
        puffs.SizeCurve = SwellCurve;
        (puffs.ColorCurve, puffs.EdgeColors, puffs.HighlightColors) = (CreateSteppedGradient((0, color)), CreateSteppedGradient((0, shade)), CreateSteppedGradient((0, light)));
        return puffs;
    }

    /// <summary>Creates black smoke that keeps rising until it's stopped.</summary>
    public static Particles CreateBlackSmoke(ParticleSource source, RandomRange size)
    {
        Particles smoke = CreatePuffs(0, source, size, "#4A3A78", "#3A2D60", "#5B4A8F");
        smoke.Loops = true;
        return smoke;
    }

    public static Particles CreateSawSparks()
    {
        Particles sparks = CreateDebris("drop", 0, ParticleSource.Cone(50), new(0.08f, 0.18f), "#FFEBA3", "#FFC93C");
        (sparks.Emits, sparks.Lifetime, sparks.Speed) = (false, new(0.15f, 0.4f), new(5, 12));
        return CollideWithGround(sparks);
    }

    /// <summary>Creates flames that trail behind a moving object. They're off initially.</summary>
    public static Particles CreateFlames(float rate, ParticleSource source) => new()
    {
        Sprite = Assets.Get<Sprite>("FX/fire#lick"), Emits = false, InWorldSpace = true, Order = Order - 1, Source = source,
        Rate = rate, Lifetime = new(0.2f, 0.4f), Speed = 0, Gravity = -10, Angle = new(-15, 15), Size = new(0.25f, 0.65f), SizeCurve = new(new(0, 0.4f), new(0.25f, 1), new(1, 0)),
    };

    /// <summary>Makes particles change colour like a fireball: from yellow with a bright core to orange, then crimson.</summary>
    public static Particles ApplyFireColors(Particles particles)
    {
        const float orangeTime = 0.18f, crimsonTime = 0.42f;
        particles.ColorCurve = CreateSteppedGradient((0, "#FFC93C"), (orangeTime, "#FF7F3F"), (crimsonTime, "#E8364F"));
        particles.EdgeColors = CreateSteppedGradient((0, "#E0902B"), (orangeTime, "#E2602B"), (crimsonTime, "#A91F45"));
        particles.HighlightColors = CreateSteppedGradient((0, "#FFF9E3"), (orangeTime, "#FFC93C"), (crimsonTime, "#FF6B75"));
        return particles;
    }

    /// <summary>Makes particles land on the ground instead of falling through it.</summary>
    public static Particles CollideWithGround(Particles layer)
    {
        layer.LandingLayers = Layers.CreateSet("ground");
        return layer;
    }

    /// <summary>Creates a gradient whose colours change abruptly instead of blending.</summary>
    public static Gradient CreateSteppedGradient(params (float At, string Color)[] keys) => new([.. keys.Select(static key => (key.At, Color.Parse(key.Color)))]) { Stepped = true };

    static Gradient CreateColorPalette(string[] colors) => CreateSteppedGradient([.. colors.Select((color, i) => ((float)i / colors.Length, color))]);
}
