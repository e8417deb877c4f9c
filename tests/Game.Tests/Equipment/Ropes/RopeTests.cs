using Korvo.Physics;
using Korvo.Ropes;
using Mirevale.DevTools.Sandbox;
using Mirevale.Stick.Core.Hands;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.Equipment.Ropes;

public class RopeTests
{
    static readonly Vector2 High = new(0, 100);

    [Fact]
    public void It_swings_alike_on_every_display_and_in_slow_motion()
    {
        Vector2[] ends = [EndAfterSwing(rate: 60, speed: 1), EndAfterSwing(rate: 30, speed: 1), EndAfterSwing(rate: 144, speed: 1), EndAfterSwing(rate: 60, speed: 0.05f)];
        Assert.All(ends, end => Assert.InRange(Vector2.Distance(end, ends[0]), 0, 0.02f));

        static Vector2 EndAfterSwing(int rate, float speed)
        {
            using Play play = Figures.Yard(rate);
            VerletRope rope = Hang(length: 5);
            Assert.Equal(20, rope.NodeCount);
            Assert.Equal(5, rope.Nodes.Positions[0].Y - rope.Nodes.Positions[^1].Y, 1e-3f);
            Clock.SlowMotionScale = speed;
            rope.Anchors[0].T.Position += new Vector2(3, 0);
            play.WaitGame(2);
            Vector2 end = rope.LineRenderer.Points[^1];
            Assert.InRange(MathF.Abs(end.X - 3), 0.1f, 2.5f);   // it still swings
            return end;
        }
    }

    [Fact]
    public void A_hand_hangs_from_both_sides_and_a_cut_frees_one()
    {
        using Play play = Figures.Yard();
        VerletRope rope = Hang(length: 4, new(-1.5f, 0), new(1.5f, 0));
        SController player = Figures.AddPlayer(20, 100);
        SceneObject held = rope.Grab(player.physicsController, rope.Points[8], default, rope.Points[8].Position)!;
        Assert.Same(held, rope.Grab(player.physicsController, rope.Points[9], default, default));
        Assert.Equal([2.2f, 1.925f], Tethers());

        RopeCutter.Cut(rope, 12);
        Assert.Equal([2.2f], Tethers());
        RopeCutter.Cut(rope, 1);
        Assert.Equal(2, rope.NodeCount);
        Assert.Empty(Tethers());

        IEnumerable<float> Tethers()
        {
            var tethers = new List<TetherJoint>();
            held.GetAll(tethers);
            return tethers.Select(static tether => MathF.Round(tether.Length, 3));
        }
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(6, 6)]
    [InlineData(15, 14)]
    public void It_is_cut_in_two(int node, int kept)
    {
        using Play play = Figures.Yard();
        VerletRope rope = Hang(length: 4);
        rope.TakeDamage(new ExplosionDamageArgs { damage = 50 });
        rope.TakeDamage(new BulletDamageArgs { damage = 9 });
        Assert.Equal(1, rope.Health);
        RopeCutter.Cut(rope, node);
        var ropes = new List<VerletRope>();
        Scenes.All(ropes);
        VerletRope end = ropes.Find(each => each != rope && each.Object.Position == default)!;
        Assert.Equal((kept, 16 - kept), (rope.NodeCount, end.NodeCount));
        Assert.Equal(4, rope.Length + end.Length, 1e-3f);
        float height = end.Nodes.Positions[^1].Y;
        play.Wait(1);
        Assert.True(end.NodeCount <= 2 || end.Nodes.Positions[^1].Y < height - 2);
        Assert.Equal(100, rope.Nodes.Positions[0].Y);
    }

    /// <summary>Its box is no wider than a line then.</summary>
    [Fact]
    public void One_that_hangs_straight_is_hit_from_everywhere()
    {
        using Play play = Figures.Yard();
        VerletRope rope = Hang(length: 6, new Vector2(3, 0));
        for (float x = -5; x < 11; x += 0.7f)
        {
            var muzzle = new Vector2(x, 94);
            Vector2 way = Geometry.Normalize(new Vector2(3, 97.3f) - muzzle);
            Assert.True(rope.Collider.IntersectRay(muzzle, way, out float distance));
            Assert.True(rope.HasHit(muzzle + way * distance, way, out _, out _, out _), $"from {x}");
        }
    }

    [Fact]
    public void What_is_cut_off_comes_to_lie_on_the_ground()
    {
        using Play play = Figures.Yard();
        VerletRope rope = Hang(length: 5, new Vector2(20, 6) - High);
        RopeCutter.Cut(rope, 4);
        play.Wait(5);
        Vector2[] end = Scenes.FindObject("HangingRope (end)")!.Get<VerletRope>()!.Nodes.Positions;
        Assert.All(end, node => Assert.InRange(node.Y, 0, 0.5f));
    }

    /// <summary>Whatever happens to him or to the rope, he flies on, and nothing stays behind.</summary>
    [Fact]
    public void Who_hangs_on_it_gets_off_in_every_way()
    {
        using Play play = Figures.Yard();
        SController player = FigureSandbox.Figure;
        FigureSandbox.StartRagdoll(player);
        int points = Points();
        foreach (Action<VerletRope> end in new Action<VerletRope>[]
        {
            _ => player.Ungrab(),
            rope => rope.Object.Destroy(),
            rope => rope.Cut(0.1f),
            _ => Array.ForEach(player.physicsController.grabLimbs, static hand => hand.connectionHJ?.Destroy()),
            _ => player.Die(),
        })
        {
            Vector2 palm = player.physicsController.GetMiddleGrabPoint();
            VerletRope rope = Hang(length: 6, palm + new Vector2(0, 5.5f) - High);
            play.Until(() => player.physicsController.isGrabbing, within: 2);
            play.Wait(0.3);
            end(rope);
            play.Wait(0.1);
            player.Ungrab();
            play.Wait(0.1);
            Assert.DoesNotContain(player.physicsController.grabLimbs, static hand => hand.state == GrabLimbState.grab);
            Assert.Null(Scenes.FindObject("grab"));
            if (rope.Exists())
                rope.Object.Destroy();
            if (Scenes.FindObject("HangingRope (end)") is { } tail)
                tail.Destroy();
            play.Wait(1);
            Assert.Equal(points, Points());
        }
    }

    [Fact]
    public void Who_lets_go_of_one_takes_the_next_at_once()
    {
        using Play play = Figures.Yard();
        SPController ragdoll = FigureSandbox.Figure.physicsController;
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        for (int i = 0; i < 2; i++)
        {
            Hang(length: 6, ragdoll.GetMiddleGrabPoint() + new Vector2(0, 5.5f) - High);
            play.Until(() => ragdoll.isGrabbing, within: i == 0 ? 2 : 0.2);
            ragdoll.Ungrab();
        }
    }

    /// <summary>Who caught it high up slides down: the cut is then above his hands.</summary>
    [Fact]
    public void A_cut_above_him_lets_him_fall_wherever_he_caught_it()
    {
        using Play play = Figures.Yard();
        using var log = new EngineLines();
        SPController ragdoll = Figures.AddPlayer(0, 100).physicsController;
        VerletRope rope = Hang(length: 6, ragdoll.GetMiddleGrabPoint() + new Vector2(0, 2) - High);
        play.Until(() => ragdoll.isGrabbing, within: 1);
        play.Wait(3);
        rope.Cut(0.5f);
        float height = ragdoll.GetRootT().Position.Y;
        play.Wait(1);
        Assert.True(ragdoll.GetRootT().Position.Y < height - 2);
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Whoever_hangs_below_another_stays_when_that_one_lets_go()
    {
        using Play play = Figures.Yard();
        VerletRope rope = Hang(length: 8);
        SPController[] both = [.. new[] { 97, 94 }.Select(static height => Figures.AddPlayer(0, height).physicsController)];
        play.Until(() => Array.TrueForAll(both, static one => one.isGrabbing), within: 1);
        play.Wait(0.5);
        var tethers = new List<TetherJoint>();
        Scenes.All(tethers);
        Assert.All(tethers, tether => Assert.Same(rope.Anchors[0].T, tether.OtherBody!.Object));
        both[0].Controller.Ungrab();
        play.Wait(0.7);
        Assert.True(both[1].isGrabbing && both[1].GetRootT().Position.Y > 92);
    }

    internal static int Points() => MPhysics.OverlapSphere(default, 1e6f, LayerSet.All, new MRaycastHit[5000]);

    static VerletRope Hang(float length, params Vector2[] anchors)
    {
        SceneObject obj = Assets.Get<Template>("Prefabs/LevelObjects/HangingRope")!.Create();
        var rope = obj.Get<VerletRope>()!;
        rope.Length = length;
        rope.Anchors[0].T.Position = High + anchors.FirstOrDefault();
        foreach (Vector2 more in anchors.Skip(1))
            rope.Anchors.Add(new() { T = obj.Add(new SceneObject("anchor")), IsFixed = true });
        for (int i = 1; i < anchors.Length; i++)
            rope.Anchors[i].T.Position = High + anchors[i];
        rope.SetFromPreset(rope.Preset!);
        return rope;
    }
}
