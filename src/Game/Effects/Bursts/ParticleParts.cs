namespace Mirevale.Effects.Bursts;

/// <summary>What effects are put together from.</summary>
static class ParticleParts
{
    /// <summary>In front of figures and things.</summary>
    public const int Order = 100;

    public static readonly Curve Shrinks = new(new(0, 1), new(0.6f, 0.8f), new(1, 0)), Fast = new(new(0, 0.2f, 0, 2.4f), new(1, 1, 0, 0)), Swells = new(new(0, 0.4f, 0, 4), new(0.35f, 1, 0, 0), new(1, 0, -2, 0));
    static readonly Gradient Fades = new() { Alphas = [(0, 1), (0.5f, 1), (1, 0)] };

    /// <summary>All at once, and left where they are when the effect moves.</summary>
    public static Particles Burst(string sprite, int count, ParticleSource source) =>
        new() { Sprite = Assets.Get<Sprite>("FX/effects#" + sprite), Bursts = [new(0, count)], Source = source, Loops = false, InWorld = true, Order = Order };

    /// <summary>A single picture that grows fast and is gone.</summary>
    public static Particles Flash(string sprite, float seconds, float size)
    {
        Particles flash = Burst(sprite, 1, ParticleSource.Point);
        flash.Lifetime = seconds;
        flash.Speed = 0;
        flash.Size = size;
        flash.SizeCurve = Fast;
        flash.ColorCurve = Fades;
        return flash;
    }

    /// <summary>Pieces that tumble and fall, each in one of the colours.</summary>
    public static Particles Bits(string sprite, int count, ParticleSource source, RandomRange size, params string[] colors)
    {
        Particles bits = Burst(sprite, count, source);
        bits.Lifetime = new(0.5f, 0.9f);
        bits.Speed = new(2, 7);
        bits.Size = size;
        bits.Gravity = 14;
        bits.SizeCurve = Shrinks;
        (bits.Angle, bits.Spin, bits.Colors) = (new(0, 360), new(-500, 500), OneOf(colors));
        return bits;
    }

    /// <summary>Balls of dust or smoke that melt into one cloud, which rises and falls apart. Its colours are those of a thing: base, shade and light.</summary>
    public static Particles Puffs(int count, ParticleSource source, RandomRange size, string color = "#E8D5CC", string shade = "#C9B4BE", string light = "#FFF4DE")
    {
        Particles puffs = Burst("disc", count, source);
        puffs.Lifetime = new(0.35f, 0.6f);
        puffs.Speed = new(1, 4);
        puffs.Size = size;
        puffs.Drag = 4;
        puffs.Gravity = -1;
        puffs.SizeCurve = Swells;
        (puffs.ColorCurve, puffs.Edge, puffs.Light) = (Steps((0, color)), Steps((0, shade)), Steps((0, light)));
        return puffs;
    }

    /// <summary>It goes on until it is stopped.</summary>
    public static Particles BlackSmoke(ParticleSource source, RandomRange size)
    {
        Particles smoke = Puffs(0, source, size, "#4A3A78", "#3A2D60", "#5B4A8F");
        smoke.Loops = true;
        return smoke;
    }

    /// <summary>Off the teeth of a saw.</summary>
    public static Particles SawSparks()
    {
        Particles sparks = Bits("drop", 0, ParticleSource.Cone(50), new(0.08f, 0.18f), "#FFEBA3", "#FFC93C");
        (sparks.Emits, sparks.Lifetime, sparks.Speed) = (false, new(0.15f, 0.4f), new(5, 12));
        return Landing(sparks);
    }

    /// <summary>They leap from what burns, once they are told to, and trail behind it when it moves.</summary>
    public static Particles Flames(float rate, ParticleSource source) => new()
    {
        Sprite = Assets.Get<Sprite>("FX/fire#lick"), Emits = false, InWorld = true, Order = Order - 1, Source = source,
        Rate = rate, Lifetime = new(0.2f, 0.4f), Speed = 0, Gravity = -10, Angle = new(-15, 15), Size = new(0.25f, 0.65f), SizeCurve = new(new(0, 0.4f), new(0.25f, 1), new(1, 0)),
    };

    /// <summary>Balls of fire: yellow with a bright core, then orange, at last crimson.</summary>
    public static Particles Burning(Particles balls)
    {
        const float orange = 0.18f, crimson = 0.42f;
        balls.ColorCurve = Steps((0, "#FFC93C"), (orange, "#FF7F3F"), (crimson, "#E8364F"));
        balls.Edge = Steps((0, "#E0902B"), (orange, "#E2602B"), (crimson, "#A91F45"));
        balls.Light = Steps((0, "#FFF9E3"), (orange, "#FFC93C"), (crimson, "#FF6B75"));
        return balls;
    }

    /// <summary>None of them falls into the ground.</summary>
    public static Particles Landing(Particles layer)
    {
        layer.LandOn = Layers.Set("ground");
        return layer;
    }

    /// <summary>Colours that change at once, never by and by.</summary>
    public static Gradient Steps(params (float At, string Color)[] keys) => new([.. keys.Select(static key => (key.At, Color.Parse(key.Color)))]) { Stepped = true };

    static Gradient OneOf(string[] colors) => Steps([.. colors.Select((color, i) => ((float)i / colors.Length, color))]);
}
