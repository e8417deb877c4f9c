using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Tests.Content;
using static Engine.Tests.Physics.Stage;

namespace Engine.Tests.Physics;

public sealed class CollisionTests
{
    public static TheoryData<string, Action<Body[], Collider>> Impacts => new()
    {
        { "they fly at a fixed one", (bullets, _) => Throw(bullets, ForceKind.VelocityChange) },
        { "a force throws them within one step", (bullets, _) => Throw(bullets, ForceKind.Force) },
        { "they are fast, and fly at one that gives way", (bullets, wall) => { wall.Object.Add(new Body { Mass = 1e4f }); Throw(bullets, ForceKind.VelocityChange, fast: true); } },
        { "it is fast, gives way and flies at them", (_, wall) => wall.Object.Add(new Body { Mass = 1e4f, Velocity = new(-150, 0), CollidesContinuously = true }) },
        { "it is led at them", (_, wall) => wall.Object.Add(new Body { Kinematic = true, Velocity = new(-150, 0) }) },
    };

    static void Throw(Body[] bullets, ForceKind kind, bool fast = false)
    {
        foreach (Body bullet in bullets)
        {
            bullet.CollidesContinuously = fast;
            bullet.AddForce(new(kind == ForceKind.Force ? 150 * bullet.Mass / Clock.Step : 150, 0), kind);
        }
    }

    [Theory]
    [MemberData(nameof(Impacts))]
    public void Nothing_passes_through_a_thin_wall_when(string what, Action<Body[], Collider> begin)
    {
        Begin();
        Engine.Physics.Gravity = default;
        Body[] bullets = [.. Enumerable.Range(0, 100).Select(i => Put(Shape.Circle(0.01f), new(-5 + i % 10 * 0.13f, i * 0.1f), mass: 0.001f))];
        Collider wall = Fixed(Shape.Box(0.05f, 40));
        begin(bullets, wall);
        Run(1);
        Assert.All(bullets, bullet => Assert.True(bullet.Place().X < wall.Bounds.High.X, what));
        Assert.Contains(bullets, bullet => bullet.Place().X > wall.Bounds.Low.X - 0.1f);
    }

    /// <summary>Not who stands on him or hangs on him, nor the ground, through which all others would fall.</summary>
    [Fact]
    public void Whoever_is_lost_takes_nobody_along()
    {
        Begin(floor: true);
        Body lost = Put(Shape.Box(1, 1), new(0, 0.5f)), upper = Put(Shape.Box(1, 1), new(0, 1.5f)), inAir = Put(Shape.Box(1, 1), new(5, 9)), tied = Put(Shape.Box(1, 1), new(7, 9)), apart = Put(Shape.Box(1, 1), new(20, 2));
        inAir.Object.Add(new WeldJoint { OtherBody = tied });
        Run(0.2);
        foreach (Body body in new[] { lost, inAir })
            body.AddForce(new(float.NaN, 0));
        Run(2);
        Assert.All([(lost, new(0, 0.5f)), (upper, new(0, 1.5f)), (inAir, new(5, 0.5f)), (tied, new(7, 0.5f)), (apart, new Vector2(20, 0.5f))],
            static body => Assert.InRange(Vector2.Distance(body.Item2, body.Item1.Place()), 0, 0.1f));
    }

    [Fact]
    public void Over_solids_side_by_side_one_slides_as_over_one_until_a_step_comes()
    {
        const int lanes = 20, blocks = 20;
        Begin();
        for (int lane = 0; lane < lanes; lane++)
            for (int i = 0; i < blocks; i++)
            {
                Collider block = Fixed(Shape.Box(2, 2), new(2 * i, 10 * lane + (i == blocks - 1 ? 0.5f : 0)));
                (block.Surface, block.IsSeamless) = (new(0.02f, FrictionMix: CombineMode.Minimum), true);
            }
        Body[] crates = [.. Enumerable.Range(0, lanes).Select(lane => Put(Shape.Box(1, 1), new(1, 10 * lane + 1.5f)))];
        Run(0.5);
        foreach ((int lane, Body crate) in crates.Index())
            crate.Velocity = new(8 + lane * 0.5f, 0);
        while (crates.Any(static crate => crate.Velocity.X > 0.1f && crate.Place().X < 36))
        {
            Run(Clock.Step);
            Assert.All(crates.Where(static crate => crate.Place().X < 36), static crate => Assert.InRange(MathF.Abs(crate.SimulatedTransform.Angle), 0, 1));
        }
        Run(1);
        Assert.All(crates, static crate => Assert.InRange(crate.Place().X, 25, 36.6f));
    }

    [Theory]
    [InlineData(0.6f, CombineMode.Average, 0.2f, CombineMode.Average, 0.4f)]
    [InlineData(0.6f, CombineMode.Average, 0.2f, CombineMode.Multiply, 0.12f)]
    [InlineData(0.6f, CombineMode.Minimum, 0.2f, CombineMode.Multiply, 0.2f)]
    [InlineData(0.6f, CombineMode.Minimum, 0.2f, CombineMode.Maximum, 0.6f)]
    public void Two_surfaces_make_one(float a, CombineMode wishA, float b, CombineMode wishB, float both)
    {
        Begin();
        Fixed(Shape.Box(100, 1)).Surface = new(Friction: a, Bounce: a, FrictionMix: wishA, BounceMix: wishA);
        Body slides = Put(Shape.Box(1, 0.4f), new(-20, 0.7f)), bounces = Put(Shape.Circle(0.5f), new(20, 5));
        slides.Get<Collider>()!.Surface = bounces.Get<Collider>()!.Surface = new(b, b, wishB, wishB);
        slides.Velocity = new(5, 0);
        Run(0.5);
        Assert.Equal(5 - both * 9.81f * 0.5f, slides.Velocity.X, 0.15f);
        Run(0.44);   // it hits after 0.9 s
        Assert.Equal(both * 8.8f, bounces.Velocity.Y, 0.6f);
    }

    [Fact]
    public void A_ground_has_no_seams_and_leaves_alone_what_lies_inside()
    {
        Begin();
        Fixed(Shape.Ground([.. Enumerable.Range(0, 200).Select(x => new Vector2(x, 0)), new(199, -50), new(0, -50)])).Surface = new(Friction: 0, FrictionMix: CombineMode.Minimum);
        Body box = Put(Shape.Box(1, 1), new(2, 0.52f)), buried = Put(Shape.Box(1, 1), new(50, -25));
        buried.HasGravity = false;
        box.Velocity = new(30, 0);
        Run(5);
        Assert.Equal(new(50, -25), buried.Place());
        Assert.Equal(30, box.Velocity.X, 0.1f);
        Assert.Equal(0.5f, box.Place().Y, 0.03f);
    }

    [Fact]
    public void Any_outline_that_does_not_cross_itself_is_filled_exactly()
    {
        for (int round = 0; round < 200; round++)
        {
            Vector2[] star = [.. Enumerable.Range(0, 5 + round % 20).Select(i => Geometry.Direction(i * 360f / (5 + round % 20)) * GameRandom.Between(0.3f, 3))];
            if (round % 2 == 0)
                Array.Reverse(star);
            Assert.Equal(MathF.Abs(Convex.Area(star)), Shape.Solid(star, new(5, 5), 30).Pieces.Sum(p => Convex.Area(p.Corners)), 0.02f);
        }
        Vector2[] ring = [.. Enumerable.Range(0, 11).Select(i => Geometry.Direction(i * 360 / 11f))];
        Piece[] tangle = Shape.Solid(Enumerable.Range(0, 11).Select(i => ring[i * 3 % 11])).Pieces;   // crosses itself: its hull
        Assert.Equal(Convex.Area(ring), tangle.Sum(p => Convex.Area(p.Corners)), 0.01f);
        Assert.All(tangle, p => Assert.InRange(p.Corners.Length, 3, 8));
        Assert.Throws<ArgumentException>(() => Shape.Solid([new(0, 0), new(1, 1), new(1, 1)]));
    }

    /// <summary>What each layer doesn't meet.</summary>
    [Fact]
    public void The_table_of_layers_says_who_meets_whom()
    {
        using var content = new ContentFolder(("Configs/Layers.json", File.ReadAllText(Path.Combine(Here(), "../../../content/Configs/Layers.json"))));
        Dictionary<string, string[]> apart = new()
        {
            ["Default"] = [],
            ["ground"] = [],
            ["grabable"] = [],
            ["stickman"] = ["stickman", "stickman-ignore"],
            ["stickman-enemy"] = ["stickman-enemy", "stickman-ignore"],
            ["stickman-ignore"] = ["stickman", "stickman-enemy", "stickman-ignore"],
            ["projectile"] = ["projectile"],
            ["zone"] = ["zone"],
        };
        string[] ghosts = ["rope", "rails", "canopy", "decoration"];
        string[] names = [.. apart.Keys, .. ghosts];
        Assert.Equal(Enumerable.Range(0, 12), names.Select(Layers.Number));
        foreach (string a in names)
            Assert.Equal(ghosts.Contains(a) ? names : [.. apart[a], .. ghosts], names.Where(b => !Layers.Collide(Layers.Number(a), Layers.Number(b))));
        Assert.Equal(new(0b110), Layers.Set("ground", "grabable"));
        Assert.Empty(content.Errors);
        Layers.Number("sky");
        Assert.Single(content.Errors);
    }

    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
