using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Tests.Content;
using static Engine.Tests.Physics.PhysicsScene;

namespace Engine.Tests.Physics;

public sealed class CollisionTests
{
    public static TheoryData<string, Action<Body[], Collider>> Impacts => new()
    {
        { "bullets hit a fixed wall", (bullets, _) => Throw(bullets, ForceKind.VelocityChange) },
        { "a force accelerates the bullets in a single step", (bullets, _) => Throw(bullets, ForceKind.Force) },
        { "bullets that collide continuously hit a movable wall", (bullets, wall) => { wall.Object.Add(new Body { Mass = 1e4f }); Throw(bullets, ForceKind.VelocityChange, collidesContinuously: true); } },
        { "a movable wall that collides continuously hits the bullets", (_, wall) => wall.Object.Add(new Body { Mass = 1e4f, Velocity = new(-150, 0), CollidesContinuously = true }) },
        { "a kinematic wall hits the bullets", (_, wall) => wall.Object.Add(new Body { Kinematic = true, Velocity = new(-150, 0) }) },
    };

    static void Throw(Body[] bullets, ForceKind kind, bool collidesContinuously = false)
    {
        foreach (Body bullet in bullets)
        {
            bullet.CollidesContinuously = collidesContinuously;
            bullet.AddForce(new(kind == ForceKind.Force ? 150 * bullet.Mass / Clock.Step : 150, 0), kind);
        }
    }

    [Theory]
    [MemberData(nameof(Impacts))]
    public void Nothing_passes_through_a_thin_wall(string description, Action<Body[], Collider> start)
    {
        Begin();
        Engine.Physics.Gravity = default;
        Body[] bullets = [.. Enumerable.Range(0, 100).Select(i => AddBody(Shape.Circle(0.01f), new(-5 + i % 10 * 0.13f, i * 0.1f), mass: 0.001f))];
        Collider wall = AddCollider(Shape.Box(0.05f, 40));
        start(bullets, wall);
        Run(1);
        Assert.All(bullets, bullet => Assert.True(bullet.GetPosition().X < wall.Bounds.High.X, description));
        Assert.Contains(bullets, bullet => bullet.GetPosition().X > wall.Bounds.Low.X - 0.1f);
    }

    /// <summary>An invalid force on one body must not spread to bodies touching it or joined to it, or to the ground, which everything would then fall through.</summary>
    [Fact]
    public void An_invalid_force_affects_no_other_bodies()
    {
        Begin(hasFloor: true);
        Body invalid = AddBody(Shape.Box(1, 1), new(0, 0.5f)), upper = AddBody(Shape.Box(1, 1), new(0, 1.5f)), invalidInAir = AddBody(Shape.Box(1, 1), new(5, 9)), attached = AddBody(Shape.Box(1, 1), new(7, 9)), unaffected = AddBody(Shape.Box(1, 1), new(20, 2));
        invalidInAir.Object.Add(new WeldJoint { OtherBody = attached });
        Run(0.2);
        foreach (Body body in new[] { invalid, invalidInAir })
            body.AddForce(new(float.NaN, 0));
        Run(2);
        Assert.All([(invalid, new(0, 0.5f)), (upper, new(0, 1.5f)), (invalidInAir, new(5, 0.5f)), (attached, new(7, 0.5f)), (unaffected, new Vector2(20, 0.5f))],
            static body => Assert.InRange(Vector2.Distance(body.Item2, body.Item1.GetPosition()), 0, 0.1f));
    }

    [Fact]
    public void Bodies_slide_over_seamless_blocks_but_stop_at_steps()
    {
        const int lanes = 20, blocks = 20;
        Begin();
        for (int lane = 0; lane < lanes; lane++)
            for (int i = 0; i < blocks; i++)
            {
                Collider block = AddCollider(Shape.Box(2, 2), new(2 * i, 10 * lane + (i == blocks - 1 ? 0.5f : 0)));
                (block.Surface, block.IsSeamless) = (new(0.02f, FrictionMix: CombineMode.Minimum), true);
            }
        Body[] crates = [.. Enumerable.Range(0, lanes).Select(lane => AddBody(Shape.Box(1, 1), new(1, 10 * lane + 1.5f)))];
        Run(0.5);
        foreach ((int lane, Body crate) in crates.Index())
            crate.Velocity = new(8 + lane * 0.5f, 0);
        while (crates.Any(static crate => crate.Velocity.X > 0.1f && crate.GetPosition().X < 36))
        {
            Run(Clock.Step);
            Assert.All(crates.Where(static crate => crate.GetPosition().X < 36), static crate => Assert.InRange(MathF.Abs(crate.SimulatedTransform.Angle), 0, 1));
        }
        Run(1);
        Assert.All(crates, static crate => Assert.InRange(crate.GetPosition().X, 25, 36.6f));
    }

    [Theory]
    [InlineData(0.6f, CombineMode.Average, 0.2f, CombineMode.Average, 0.4f)]
    [InlineData(0.6f, CombineMode.Average, 0.2f, CombineMode.Multiply, 0.12f)]
    [InlineData(0.6f, CombineMode.Minimum, 0.2f, CombineMode.Multiply, 0.2f)]
    [InlineData(0.6f, CombineMode.Minimum, 0.2f, CombineMode.Maximum, 0.6f)]
    public void Surfaces_combine_friction_and_bounce(float a, CombineMode modeA, float b, CombineMode modeB, float combined)
    {
        Begin();
        AddCollider(Shape.Box(100, 1)).Surface = new(Friction: a, Bounce: a, FrictionMix: modeA, BounceMix: modeA);
        Body slidingBody = AddBody(Shape.Box(1, 0.4f), new(-20, 0.7f)), bouncingBody = AddBody(Shape.Circle(0.5f), new(20, 5));
        slidingBody.Get<Collider>()!.Surface = bouncingBody.Get<Collider>()!.Surface = new(b, b, modeB, modeB);
        slidingBody.Velocity = new(5, 0);
        Run(0.5);
        Assert.Equal(5 - combined * 9.81f * 0.5f, slidingBody.Velocity.X, 0.15f);
        Run(0.44);   // the ball lands after 0.9 s
        Assert.Equal(combined * 8.8f, bouncingBody.Velocity.Y, 0.6f);
    }

    [Fact]
    public void Ground_has_no_seams_and_ignores_buried_bodies()
    {
        Begin();
        AddCollider(Shape.Ground([.. Enumerable.Range(0, 200).Select(x => new Vector2(x, 0)), new(199, -50), new(0, -50)])).Surface = new(Friction: 0, FrictionMix: CombineMode.Minimum);
        Body box = AddBody(Shape.Box(1, 1), new(2, 0.52f)), buried = AddBody(Shape.Box(1, 1), new(50, -25));
        buried.HasGravity = false;
        box.Velocity = new(30, 0);
        Run(5);
        Assert.Equal(new(50, -25), buried.GetPosition());
        Assert.Equal(30, box.Velocity.X, 0.1f);
        Assert.Equal(0.5f, box.GetPosition().Y, 0.03f);
    }

    [Fact]
    public void Outlines_that_do_not_cross_themselves_are_filled_exactly()
    {
        for (int round = 0; round < 200; round++)
        {
            Vector2[] star = [.. Enumerable.Range(0, 5 + round % 20).Select(i => Geometry.Direction(i * 360f / (5 + round % 20)) * GameRandom.Between(0.3f, 3))];
            if (round % 2 == 0)
                Array.Reverse(star);
            Assert.Equal(MathF.Abs(Convex.Area(star)), Shape.Solid(star, new(5, 5), 30).Pieces.Sum(piece => Convex.Area(piece.Corners)), 0.02f);
        }
        Vector2[] ring = [.. Enumerable.Range(0, 11).Select(i => Geometry.Direction(i * 360 / 11f))];
        ShapePiece[] tangle = Shape.Solid(Enumerable.Range(0, 11).Select(i => ring[i * 3 % 11])).Pieces;   // crosses itself, so the shape is its convex hull
        Assert.Equal(Convex.Area(ring), tangle.Sum(piece => Convex.Area(piece.Corners)), 0.01f);
        Assert.All(tangle, piece => Assert.InRange(piece.Corners.Length, 3, 8));
        Assert.Throws<ArgumentException>(() => Shape.Solid([new(0, 0), new(1, 1), new(1, 1)]));
    }

    /// <summary>Checks that each layer passes through exactly the layers listed for it.</summary>
    [Fact]
    public void Only_the_configured_layers_collide()
    {
        using var content = new ContentFolder(("Configs/Layers.json", File.ReadAllText(Path.Combine(GetSourceFolder(), "../../../content/Configs/Layers.json"))));
        Dictionary<string, string[]> unaffected = new()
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
        string[] nonColliding = ["rope", "rails", "canopy", "decoration"];
        string[] names = [.. unaffected.Keys, .. nonColliding];
        Assert.Equal(Enumerable.Range(0, 12), names.Select(Layers.GetNumber));
        foreach (string a in names)
            Assert.Equal(nonColliding.Contains(a) ? names : [.. unaffected[a], .. nonColliding], names.Where(b => !Layers.CanCollide(Layers.GetNumber(a), Layers.GetNumber(b))));
        Assert.Equal(new(0b110), Layers.CreateSet("ground", "grabable"));
        Assert.Empty(content.Errors);
        Layers.GetNumber("sky");
        Assert.Single(content.Errors);
    }

    static string GetSourceFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
