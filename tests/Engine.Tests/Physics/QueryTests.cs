using System.Numerics;
using static Engine.Tests.Physics.Stage;

namespace Engine.Tests.Physics;

public sealed class QueryTests
{
    static readonly Vector2[] Cup = [new(-1, -1), new(1, -1), new(1, 1), new(0.5f, 1), new(0.5f, 0), new(-0.5f, 0), new(-0.5f, 1), new(-1, 1)];

    [Fact]
    public void A_stretched_ball_is_as_wide_and_as_high_as_it_looks()
    {
        Begin();
        Collider ball = Fixed(Shape.Circle(0.5f));
        ball.Object.Scale = new(2, 0.5f);
        Assert.InRange(Vector2.Distance(ball.Bounds.Size, new(2, 0.5f)), 0, 0.04f);
        Assert.False(ball.Contains(new(0.8f, 0.2f)));
    }

    [Fact]
    public void A_ray_finds_the_nearest_of_its_layers()
    {
        Begin();
        Collider[] row = [.. Enumerable.Range(0, 5).Select(i => Fixed(Shape.Box(1, 1), new(3 + 2 * i, 0), layer: i))];
        Fixed(Shape.Box(1, 1), new(1, 0)).IsTrigger = true;
        Assert.True(Engine.Physics.Raycast(default, new(7, 0), 100, ~LayerSet.Of(0), out RayHit hit));
        Assert.Equal((row[1], 4.5f, -Vector2.UnitX, new Vector2(4.5f, 0)), (hit.Collider, hit.Distance, hit.Normal, hit.Point));
        Assert.False(Engine.Physics.Raycast(default, Vector2.UnitX, 2.4f, LayerSet.All, out _));
        Assert.False(Engine.Physics.Raycast(default, Vector2.Zero, 100, LayerSet.All, out _));
        var hits = new RayHit[3];
        Assert.Equal(3, Engine.Physics.RaycastAll(new(100, 0), -Vector2.UnitX, 200, LayerSet.All, hits));
        Assert.Equal([row[4], row[3], row[2]], hits.Select(h => h.Collider));
        Assert.Equal(3, Engine.Physics.RaycastAll(default, Vector2.UnitX, 100, LayerSet.All, hits, triggers: true));
        Assert.Equal([0.5f, 2.5f, 4.5f], hits.Select(h => h.Distance));
    }

    [Fact]
    public void A_ray_does_not_see_what_it_starts_in()
    {
        Begin();
        Collider cup = Fixed(Shape.Solid(Cup)), ground = Fixed(Shape.Ground([new(-9, -9), new(9, -9), new(9, 9), new(-9, 9)])), wall = Fixed(Shape.Box(1, 9), new(20, 0));
        var hits = new RayHit[8];
        int count = Engine.Physics.RaycastAll(new(-0.75f, 0.5f), Vector2.UnitX, 100, LayerSet.All, hits);
        Assert.Equal([wall], hits[..count].Select(h => h.Collider));
        count = Engine.Physics.RaycastAll(new(-20, 0.5f), Vector2.UnitX, 100, LayerSet.All, hits);
        Assert.Equal([ground, cup, wall], hits[..count].Select(h => h.Collider));   // each once, though met twice
        Assert.Equal(19, hits[1].Distance, 0.01f);
    }

    [Theory]
    [InlineData(0, -9, -2, 0, 0, 0)]
    [InlineData(0, -9, -0.5f, 0.25f, 0, -0.75f)]
    [InlineData(45, -9, 0, 0.5f, 0, -0.4714f)]   // the lower half is a triangle
    [InlineData(30, -9, 5, 1, 0, 0)]
    [InlineData(0, 0.5f, 0, 0.125f, 0.75f, -0.5f)]
    public void What_lies_in_a_box_is_cut_out_exactly(float turn, float left, float top, float share, float x, float y)
    {
        Begin();
        Body box = Put(Shape.Box(2, 2), default);
        box.Object.Angle = turn;
        Assert.Equal(share, box.Get<Collider>()!.FractionIn(new(new(left, -9), new(9, top)), out Vector2 at), 1e-3f);
        Assert.InRange(Vector2.Distance(new(x, y), at), 0, 1e-3f);
    }

    [Fact]
    public void An_overlap_finds_each_once_and_the_oldest_first()
    {
        Begin();
        Collider cup = Fixed(Shape.Solid(Cup)), ball = Fixed(Shape.Circle(0.5f), new(0, 0.6f)), zone = Fixed(Shape.Box(9, 9)), line = Fixed(Shape.Ground([new(-9, -2), new(0, -1.5f), new(9, -2)], closed: false));
        zone.IsTrigger = true;
        var found = new Collider[8];
        Collider[] Circle(float x, float y, float radius, bool triggers = true, int most = 8) => found[..Engine.Physics.OverlapCircle(new(x, y), radius, LayerSet.All, found.AsSpan(0, most), triggers)];
        Assert.Equal([cup, ball, zone, line], Circle(0, 0, 2));
        Assert.Equal([cup, ball], Circle(0, 0, 2, most: 2));
        Assert.Equal([ball, zone], Circle(0, 0.9f, 0.39f));   // in the hollow of the cup
        Assert.Equal([cup, ball], Circle(0, 0.9f, 0.51f, triggers: false));
        Assert.Equal([line], Circle(0, -1.4f, 0.2f, triggers: false));
        Collider[] Tilted(float angle) => found[..Engine.Physics.OverlapBox(new(1.6f, 0), new(1, 1), angle, LayerSet.All, found, triggers: false)];
        Assert.Empty(Tilted(0));
        Assert.Equal([cup], Tilted(45));
    }

    [Fact]
    public void A_collider_knows_its_bounds_and_its_nearest_point()
    {
        Begin();
        Collider cup = Fixed(Shape.Solid(Cup), new(10, 0));
        cup.Object.Flipped = true;
        cup.Object.Scale = new(2, 1);
        Assert.Equal(new Box(new(8, -1), new(12, 1)), cup.Bounds);
        Assert.Equal(new(9, 0.5f), cup.Nearest(new(9.2f, 0.5f)));
        Assert.Equal(new(8.5f, 0.5f), cup.Nearest(new(8.5f, 0.5f)));
        Assert.False(cup.Contains(new(10, 0.5f)));
        Assert.True(cup.Contains(new(10, -0.5f)));
    }

    [Fact]
    public void A_question_allocates_nothing()
    {
        Begin();
        for (int i = 0; i < 100; i++)
            Fixed(i % 2 == 0 ? Shape.Solid(Cup) : Shape.Circle(1), new(i * 3, 0));
        var hits = new RayHit[16];
        var found = new Collider[32];
        void Ask()
        {
            Engine.Physics.Raycast(new(-2, 0.2f), Vector2.UnitX, 400, LayerSet.All, out _);
            Engine.Physics.RaycastAll(new(-2, 0.2f), Vector2.UnitX, 400, LayerSet.All, hits);
            Engine.Physics.OverlapCircle(new(60, 0), 10, LayerSet.All, found);
            Engine.Physics.OverlapBox(new(60, 0), new(20, 2), 10, LayerSet.All, found);
        }
        for (int i = 0; i < 50; i++)
            Ask();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            Ask();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
