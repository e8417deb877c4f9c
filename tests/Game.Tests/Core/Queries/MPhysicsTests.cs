using Korvo.Physics;

namespace Mirevale.Tests.Core.Queries;

public class MPhysicsTests
{
    static readonly MRaycastHit[] Hits = new MRaycastHit[8];

    /// <summary>Shapes and the distance at which a ray from the origin, 10 m to the right, should hit them. Null for a miss.</summary>
    public static TheoryData<string, IMCollider, float?> Rays => new()
    {
        { "a point that it aims at exactly", Point(4, 0), 4 },
        { "a point beside it", Point(4, 0.1f), null },
        { "a point at its origin", Point(0, 0), null },
        { "a point at its end", Point(10, 0), 10 },
        { "a point beyond its end", Point(10.01f, 0), null },
        { "a ball", Ball(5, 0.6f, 1), 4.2f },
        { "a ball around its origin", Ball(0, 0, 1), -1 },
        { "a ball behind it", Ball(-5, 0, 1), -6 },
        { "a ball above it", Ball(5, 1.1f, 1), null },
        { "a box", Square(6, 0, 2), 5 },
        { "a box around its origin", Square(0, 0, 2), 0 },
        { "a box behind it", Square(-5, 0, 2), null },
        { "a box above it", Square(5, 1.1f, 2), null },
    };

    /// <summary>Shapes and their expected distance from the centre of a circle with a radius of 2 around the origin. Null if they don't overlap.</summary>
    public static TheoryData<string, IMCollider, float?> Circles => new()
    {
        { "a point on its rim", Point(2, 0), 2 },
        { "a point outside", Point(2.01f, 0), null },
        { "a ball that crosses its rim", Ball(2.5f, 0, 1), 0.5f },
        { "a small ball deep inside", Ball(0.5f, 0, 0.2f), null },
        { "a box around it", Square(0, 0, 9), 0 },
        { "a box that it reaches", Square(2.5f, 0, 2), 1.5f },
        { "a box that it doesn't reach", Square(3.5f, 0, 2), null },
    };

    [Theory]
    [MemberData(nameof(Rays))]
    public void Rays_hit_shapes(string description, IMCollider shape, float? distance)
    {
        Register(new TestBody(shape));
        int count = MPhysics.RaycastAll(default, Vector2.UnitX, 10, LayerSet.All, Hits);
        Assert.True(distance.HasValue == (count == 1), description);
        if (distance is { } expected)
            Assert.Equal((expected, expected), (Hits[0].Distance, Hits[0].Point.X), AreClose);
    }

    [Theory]
    [MemberData(nameof(Circles))]
    public void Circles_overlap_shapes(string description, IMCollider shape, float? distance)
    {
        Register(new TestBody(shape));
        int count = MPhysics.OverlapSphere(default, 2, LayerSet.All, Hits);
        Assert.True(distance.HasValue == (count == 1), description);
        if (distance is { } expected)
            Assert.Equal(expected, Hits[0].Distance, 1e-4f);
    }

    [Fact]
    public void Bodies_are_found_once_in_the_order_they_were_registered()
    {
        TestBody far = new(Ball(8, 0, 1), Layer: 3), near = new(Ball(4, 0, 1), Layer: 5);
        Register(far, near);
        using (var log = new EngineLogRecorder())
        {
            MPhysics.RegisterBody(near);
            Assert.EndsWith("MPhysics: Can't register body 'thing', already registered!", Assert.Single(log.Errors));
        }
        Assert.Equal(1, Ray(LayerSet.All, maxHits: 1));
        Assert.Equal(far, Hits[0].Body);
        Assert.Equal(2, Ray(LayerSet.All));
        Assert.Equal(1, Ray(LayerSet.Of(5)));
        Assert.Equal(near, Hits[0].Body);
        Assert.Equal(0, Ray(LayerSet.None));
        MPhysics.UnregisterBody(near);
        MPhysics.UnregisterBody(near);
        Assert.Equal(1, Ray(LayerSet.All));
    }

    static int Ray(LayerSet layers, int maxHits = 8) => MPhysics.RaycastAll(default, Vector2.UnitX, 10, layers, Hits.AsSpan(0, maxHits));

    static void Register(params TestBody[] bodies)
    {
        Loop.Begin();
        foreach (TestBody body in bodies)
            MPhysics.RegisterBody(body);
    }

    static bool AreClose((float, float) a, (float, float) b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 1e-4f;

    static MPointCollider Point(float x, float y) => new() { Center = new(x, y) };
    static MSphereCollider Ball(float x, float y, float radius) => new() { Center = new(x, y), Radius = radius };
    static MBoundsCollider Square(float x, float y, float size) => new() { Bounds = Box.FromCenter(new(x, y), new(size)) };

    record TestBody(IMCollider Collider, int Layer = 0) : IMBody
    {
        public string Name => "thing";
    }
}
