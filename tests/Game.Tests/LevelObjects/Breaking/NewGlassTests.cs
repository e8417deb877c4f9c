using Mirevale.DevTools.Figure;
using Mirevale.LevelObjects.Breaking;

namespace Mirevale.Tests.LevelObjects.Breaking;

public class NewGlassTests
{
    /// <summary>Of the layer that shards and panes stand on, high above the yard.</summary>
    static readonly Vector2 Place = new(-10, 30);

    [Theory]
    [InlineData(59, 0, 0)]
    [InlineData(60.1f, 0, 0)]
    [InlineData(60.1f, 0, 0.995f)]
    [InlineData(60.1f, 30, 0.4f)]
    public void A_blow_of_its_strength_shatters_a_pane_into_pieces_that_cover_it(float blow, float turn, float besideTheMiddle)
    {
        using Play play = Figures.Yard();
        NewGlass pane = Put(new(2, 1), strength: 3);
        pane.Object.Angle = turn;
        Assert.Equal(60, pane.break_damage, 0.01f);
        var stone = new Body { Mass = blow / 10, HasGravity = false, FreezeTurn = true, Velocity = -pane.Object.Up * 10 };
        Scenes.Active.Add(new SceneObject("stone", at: Place + pane.Object.Up + pane.Object.Right * besideTheMiddle) { stone, new Collider(Shape.Circle(0.1f)) { Surface = new(0) } });
        play.Until(() => stone.Velocity.Length() < 9);
        play.Frames(1);

        List<GlassShard> shards = [];
        Scenes.All(shards);
        Assert.Equal(blow >= 60, !pane.Exists());
        if (pane.Exists())
            return;
        Assert.InRange(shards.Count, 3, 12);
        Assert.Equal(2, shards.Sum(shard => shard.my_area), 0.001f);
    }

    /// <summary>However long it is and wherever it was hit. Only slivers may be missing.</summary>
    [Theory]
    [InlineData(2, 1, 0, 0.5f)]
    [InlineData(2, 1, 0.99f, 0.5f)]
    [InlineData(0.2f, 4, -0.1f, 1.3f)]
    [InlineData(3, 3, 0.4f, -0.7f)]
    public void Each_spot_of_a_pane_lies_in_one_piece(float width, float height, float x, float y)
    {
        Vector2 half = new(width / 2, height / 2);
        List<Triangle> pieces = [];
        GlassCutter.Cut([-half, new(half.X, -half.Y), half, new(-half.X, half.Y)], new(x, y), pieces);
        var random = new Random(1);
        int[] covered = [.. Enumerable.Range(0, 1000)
            .Select(_ => new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1) * half)
            .Select(spot => pieces.Count(piece => Covers(piece, spot)))];
        Assert.InRange(covered.Count(static times => times > 1), 0, 2);    // right on a cut
        Assert.InRange(covered.Count(static times => times == 0), 0, 20);

        static bool Covers(Triangle piece, Vector2 spot) =>
            MMath.TriangleArea(piece.A, piece.B, spot) + MMath.TriangleArea(piece.B, piece.C, spot) + MMath.TriangleArea(piece.C, piece.A, spot) <= piece.Area + 1e-6f;
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 1)]
    [InlineData(true, 3)]
    public void Whoever_flies_through_a_pane_flies_on(bool isPlayer, float strength)
    {
        using Play play = Figures.Yard();
        NewGlass pane = Put(new(0.2f, 3), strength);
        (float x, float y) = (Place.X - 1.2f, Place.Y - 0.2f);
        SPController ragdoll = (isPlayer ? Figures.AddPlayer(x, y) : Figures.AddEnemy(x, y)).physicsController;
        ragdoll.AddVelocityToAllLimbs(new(10, 0.5f));
        float gap = 0;
        for (int i = 0; i < 40; i++)
        {
            play.Frames(1);
            gap = Math.Max(gap, ragdoll.GetGap());
        }
        Assert.False(pane.Exists());
        Assert.InRange(Speed(ragdoll), 8, 10);
        Assert.InRange(gap, 0, 0.05f);
    }

    [Fact]
    public void However_much_glass_breaks_little_of_it_lies_about()
    {
        using Play play = Figures.Yard();
        Vector2 low = new(-10, 0.7f);
        for (int i = 0; i < 60; i++)
        {
            NewGlass pane = Put(i == 0 ? default : new(0.2f, 1), strength: 3);
            pane.Object.Position = low;
            pane.BreakGlass(low);
        }
        play.Wait(8);
        List<GlassShard> shards = [];
        Scenes.All(shards);
        Assert.Equal(150, shards.Count);
    }

    static float Speed(SPController ragdoll) => ragdoll.physicsLimbs.Sum(limb => limb.rb.Velocity.X * limb.rb.Mass) / ragdoll.physicsLimbs.Sum(limb => limb.rb.Mass);

    static NewGlass Put(Vector2 size, float strength)
    {
        var pane = Assets.Get<Template>("Prefabs/LevelObjects/Glass")!.Create<NewGlass>();
        (pane.Object.Position, pane.Object.Scale) = (Place, size);
        pane.SetStrength(strength);
        return pane;
    }
}
