using System.Numerics;
using static Engine.Tests.Physics.PhysicsScene;

namespace Engine.Tests.Physics;

public sealed class QueryTests
{
    static readonly Vector2[] Cup = [new(-1, -1), new(1, -1), new(1, 1), new(0.5f, 1), new(0.5f, 0), new(-0.5f, 0), new(-0.5f, 1), new(-1, 1)];

    [Fact]
    public void Stretched_circles_become_ellipses()
    {
        Begin();
        Collider ball = AddCollider(Shape.Circle(0.5f));
        ball.Object.Scale = new(2, 0.5f);
        Assert.InRange(Vector2.Distance(ball.Bounds.Size, new(2, 0.5f)), 0, 0.04f);
        Assert.False(ball.Contains(new(0.8f, 0.2f)));
    }

    [Fact]
    public void Raycasts_find_the_nearest_collider_on_their_layers()
    {
        Begin();
        Collider[] row = [.. Enumerable.Range(0, 5).Select(i => AddCollider(Shape.Box(1, 1), new(3 + 2 * i, 0), layer: i))];
        AddCollider(Shape.Box(1, 1), new(1, 0)).IsTrigger = true;
        Assert.True(Engine.Physics.Raycast(default, new(7, 0), 100, ~LayerSet.Of(0), out RayHit hit));
        Assert.Equal((row[1], 4.5f, -Vector2.UnitX, new Vector2(4.5f, 0)), (hit.Collider, hit.Distance, hit.Normal, hit.Point));
        Assert.False(Engine.Physics.Raycast(default, Vector2.UnitX, 2.4f, LayerSet.All, out _));
        Assert.False(Engine.Physics.Raycast(default, Vector2.Zero, 100, LayerSet.All, out _));
        var hits = new RayHit[3];
        Assert.Equal(3, Engine.Physics.RaycastAll(new(100, 0), -Vector2.UnitX, 200, LayerSet.All, hits));
        Assert.Equal([row[4], row[3], row[2]], hits.Select(h => h.Collider));
        Assert.Equal(3, Engine.Physics.RaycastAll(default, Vector2.UnitX, 100, LayerSet.All, hits, includeTriggers: true));
        Assert.Equal([0.5f, 2.5f, 4.5f], hits.Select(h => h.Distance));
    }

    [Fact]
    public void Raycasts_ignore_colliders_they_start_in()
    {
        Begin();
        Collider cup = AddCollider(Shape.Solid(Cup)), ground = AddCollider(Shape.Ground([new(-9, -9), new(9, -9), new(9, 9), new(-9, 9)])), wall = AddCollider(Shape.Box(1, 9), new(20, 0));
        var hits = new RayHit[8];
        int count = Engine.Physics.RaycastAll(new(-0.75f, 0.5f), Vector2.UnitX, 100, LayerSet.All, hits);
        Assert.Equal([wall], hits[..count].Select(h => h.Collider));
        count = Engine.Physics.RaycastAll(new(-20, 0.5f), Vector2.UnitX, 100, LayerSet.All, hits);
        Assert.Equal([ground, cup, wall], hits[..count].Select(h => h.Collider));   // each only once, although the ray enters the cup twice
        Assert.Equal(19, hits[1].Distance, 0.01f);
    }

    [Theory]
    [InlineData(0, -9, -2, 0, 0, 0)]
    [InlineData(0, -9, -0.5f, 0.25f, 0, -0.75f)]
    [InlineData(45, -9, 0, 0.5f, 0, -0.4714f)]   // half of a square standing on its corner is a triangle
    [InlineData(30, -9, 5, 1, 0, 0)]
    [InlineData(0, 0.5f, 0, 0.125f, 0.75f, -0.5f)]
    public void The_fraction_of_a_collider_inside_a_box_is_exact(float rotation, float left, float top, float fraction, float x, float y)
    {
        Begin();
        Body box = AddBody(Shape.Box(2, 2), default);
        box.Object.Angle = rotation;
        Assert.Equal(fraction, box.Get<Collider>()!.GetFractionInside(new(new(left, -9), new(9, top)), out Vector2 center), 1e-3f);
        Assert.InRange(Vector2.Distance(new(x, y), center), 0, 1e-3f);
    }

    [Fact]
    public void Overlaps_find_each_collider_once_with_the_oldest_first()
    {
        Begin();
        Collider cup = AddCollider(Shape.Solid(Cup)), ball = AddCollider(Shape.Circle(0.5f), new(0, 0.6f)), zone = AddCollider(Shape.Box(9, 9)), line = AddCollider(Shape.Ground([new(-9, -2), new(0, -1.5f), new(9, -2)], isClosed: false));
        zone.IsTrigger = true;
        var found = new Collider[8];
        Collider[] FindInCircle(float x, float y, float radius, bool triggers = true, int maxCount = 8) => found[..Engine.Physics.OverlapCircle(new(x, y), radius, LayerSet.All, found.AsSpan(0, maxCount), triggers)];
        Assert.Equal([cup, ball, zone, line], FindInCircle(0, 0, 2));
        Assert.Equal([cup, ball], FindInCircle(0, 0, 2, maxCount: 2));
        Assert.Equal([ball, zone], FindInCircle(0, 0.9f, 0.39f));   // inside the cup, but not touching it
        Assert.Equal([cup, ball], FindInCircle(0, 0.9f, 0.51f, triggers: false));
        Assert.Equal([line], FindInCircle(0, -1.4f, 0.2f, triggers: false));
        Collider[] FindInBox(float angle) => found[..Engine.Physics.OverlapBox(new(1.6f, 0), new(1, 1), angle, LayerSet.All, found, includeTriggers: false)];
        Assert.Empty(FindInBox(0));
        Assert.Equal([cup], FindInBox(45));
    }

    [Fact]
    public void Colliders_know_their_bounds_and_nearest_point()
    {
        Begin();
        Collider cup = AddCollider(Shape.Solid(Cup), new(10, 0));
        cup.Object.Flipped = true;
        cup.Object.Scale = new(2, 1);
        Assert.Equal(new Box(new(8, -1), new(12, 1)), cup.Bounds);
        Assert.Equal(new(9, 0.5f), cup.ClosestPoint(new(9.2f, 0.5f)));
        Assert.Equal(new(8.5f, 0.5f), cup.ClosestPoint(new(8.5f, 0.5f)));
        Assert.False(cup.Contains(new(10, 0.5f)));
        Assert.True(cup.Contains(new(10, -0.5f)));
    }

    [Fact]
    public void Queries_allocate_nothing()
    {
        Begin();
        for (int i = 0; i < 100; i++)
            AddCollider(i % 2 == 0 ? Shape.Solid(Cup) : Shape.Circle(1), new(i * 3, 0));
        var hits = new RayHit[16];
        var found = new Collider[32];
        void RunQueries()
        {
            Engine.Physics.Raycast(new(-2, 0.2f), Vector2.UnitX, 400, LayerSet.All, out _);
            Engine.Physics.RaycastAll(new(-2, 0.2f), Vector2.UnitX, 400, LayerSet.All, hits);
            Engine.Physics.OverlapCircle(new(60, 0), 10, LayerSet.All, found);
            Engine.Physics.OverlapBox(new(60, 0), new(20, 2), 10, LayerSet.All, found);
        }
        for (int i = 0; i < 50; i++)
            RunQueries();
        long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            RunQueries();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - bytesBefore);
    }
}
