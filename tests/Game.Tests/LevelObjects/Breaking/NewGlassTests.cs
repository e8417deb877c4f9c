using Mirevale.DevTools.Figure;
using Mirevale.LevelObjects.Breaking;

namespace Mirevale.Tests.LevelObjects.Breaking;

public class NewGlassTests
{
    static readonly Vector2 PanePosition = new(-10, 30);   // high above the yard

    [Theory]
    [InlineData(59, 0, 0)]
    [InlineData(60.1f, 0, 0)]
    [InlineData(60.1f, 0, 0.995f)]
    [InlineData(60.1f, 30, 0.4f)]
    public void A_hard_enough_hit_shatters_a_pane_without_losing_any_glass(float impulse, float angle, float offset)
    {
        using Play play = Figures.OpenSandbox();
        NewGlass pane = SpawnPane(new(2, 1), strength: 3);
        pane.Object.Angle = angle;
        Assert.Equal(60, pane.break_damage, 0.01f);
        var stone = new Body { Mass = impulse / 10, HasGravity = false, FreezeTurn = true, Velocity = -pane.Object.Up * 10 };
        Scenes.Active.Add(new SceneObject("stone", position: PanePosition + pane.Object.Up + pane.Object.Right * offset) { stone, new Collider(Shape.Circle(0.1f)) { Surface = new(0) } });
        play.Until(() => stone.Velocity.Length() < 9);
        play.Frames(1);

        List<GlassShard> shards = [];
        Scenes.All(shards);
        Assert.Equal(impulse >= 60, !pane.Exists());
        if (pane.Exists())
            return;
        Assert.InRange(shards.Count, 3, 12);
        Assert.Equal(2, shards.Sum(shard => shard.my_area), 0.001f);
    }

    /// <summary>Only tiny slivers may be missing, wherever the pane is hit.</summary>
    [Theory]
    [InlineData(2, 1, 0, 0.5f)]
    [InlineData(2, 1, 0.99f, 0.5f)]
    [InlineData(0.2f, 4, -0.1f, 1.3f)]
    [InlineData(3, 3, 0.4f, -0.7f)]
    public void Shards_cover_the_whole_pane_without_overlapping(float width, float height, float x, float y)
    {
        Vector2 half = new(width / 2, height / 2);
        List<Triangle> pieces = [];
        GlassCutter.Cut([-half, new(half.X, -half.Y), half, new(-half.X, half.Y)], new(x, y), pieces);
        var random = new Random(1);
        int[] coverCounts = [.. Enumerable.Range(0, 1000)
            .Select(_ => new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1) * half)
            .Select(point => pieces.Count(piece => Covers(piece, point)))];
        Assert.InRange(coverCounts.Count(static count => count > 1), 0, 2);   // points exactly on a cut
        Assert.InRange(coverCounts.Count(static count => count == 0), 0, 20);

        static bool Covers(Triangle piece, Vector2 point) =>
            MMath.TriangleArea(piece.A, piece.B, point) + MMath.TriangleArea(piece.B, piece.C, point) + MMath.TriangleArea(piece.C, piece.A, point) <= piece.Area + 1e-6f;
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 1)]
    [InlineData(true, 3)]
    public void Figures_barely_slow_down_when_they_fly_through_a_pane(bool isPlayer, float strength)
    {
        using Play play = Figures.OpenSandbox();
        NewGlass pane = SpawnPane(new(0.2f, 3), strength);
        (float x, float y) = (PanePosition.X - 1.2f, PanePosition.Y - 0.2f);
        SPController ragdoll = (isPlayer ? Figures.AddPlayer(x, y) : Figures.AddEnemy(x, y)).physicsController;
        ragdoll.AddVelocityToAllLimbs(new(10, 0.5f));
        float gap = 0;
        for (int i = 0; i < 40; i++)
        {
            play.Frames(1);
            gap = Math.Max(gap, ragdoll.GetGap());
        }
        Assert.False(pane.Exists());
        Assert.InRange(GetSpeed(ragdoll), 8, 10);
        Assert.InRange(gap, 0, 0.05f);
    }

    [Fact]
    public void The_number_of_shards_is_limited()
    {
        using Play play = Figures.OpenSandbox();
        Vector2 position = new(-10, 0.7f);
        for (int i = 0; i < 60; i++)
        {
            NewGlass pane = SpawnPane(i == 0 ? default : new(0.2f, 1), strength: 3);
            pane.Object.Position = position;
            pane.BreakGlass(position);
        }
        play.Wait(8);
        List<GlassShard> shards = [];
        Scenes.All(shards);
        Assert.Equal(150, shards.Count);
    }

    static float GetSpeed(SPController ragdoll) => ragdoll.physicsLimbs.Sum(limb => limb.rb.Velocity.X * limb.rb.Mass) / ragdoll.physicsLimbs.Sum(limb => limb.rb.Mass);

    static NewGlass SpawnPane(Vector2 size, float strength)
    {
        var pane = Assets.Get<Template>("Prefabs/LevelObjects/Glass")!.Create<NewGlass>();
        (pane.Object.Position, pane.Object.Scale) = (PanePosition, size);
        pane.SetStrength(strength);
        return pane;
    }
}
