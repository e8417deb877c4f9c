using Korvo.Physics;
using Korvo.Ropes;
using Mirevale.DevTools.Sandbox;
using Mirevale.Stick.Core.Hands;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.Equipment.Ropes;

public class RopeTests
{
    static readonly Vector2 AnchorOrigin = new(0, 100);

    [Fact]
    public void Ropes_swing_the_same_at_any_frame_rate_and_in_slow_motion()
    {
        Vector2[] ends = [GetEndAfterSwing(rate: 60, speed: 1), GetEndAfterSwing(rate: 30, speed: 1), GetEndAfterSwing(rate: 144, speed: 1), GetEndAfterSwing(rate: 60, speed: 0.05f)];
        Assert.All(ends, end => Assert.InRange(Vector2.Distance(end, ends[0]), 0, 0.02f));

        static Vector2 GetEndAfterSwing(int rate, float speed)
        {
            using Play play = Figures.OpenSandbox(rate);
            VerletRope rope = HangRope(length: 5);
            Assert.Equal(20, rope.NodeCount);
            Assert.Equal(5, rope.Nodes.Positions[0].Y - rope.Nodes.Positions[^1].Y, 1e-3f);
            Clock.SlowMotionScale = speed;
            rope.Anchors[0].T.Position += new Vector2(3, 0);
            play.WaitGame(2);
            Vector2 end = rope.LineRenderer.Points[^1];
            Assert.InRange(MathF.Abs(end.X - 3), 0.1f, 2.5f);   // still swinging
            return end;
        }
    }

    [Fact]
    public void Cutting_a_rope_detaches_hands_from_one_side()
    {
        using Play play = Figures.OpenSandbox();
        VerletRope rope = HangRope(length: 4, new(-1.5f, 0), new(1.5f, 0));
        SController player = Figures.AddPlayer(20, 100);
        SceneObject held = rope.Grab(player.physicsController, rope.Points[8], default, rope.Points[8].Position)!;
        Assert.Same(held, rope.Grab(player.physicsController, rope.Points[9], default, default));
        Assert.Equal([2.2f, 1.925f], GetTetherLengths());

        RopeCutter.Cut(rope, 12);
        Assert.Equal([2.2f], GetTetherLengths());
        RopeCutter.Cut(rope, 1);
        Assert.Equal(2, rope.NodeCount);
        Assert.Empty(GetTetherLengths());

        IEnumerable<float> GetTetherLengths()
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
    public void Cutting_a_rope_creates_two_ropes(int node, int remainingNodes)
    {
        using Play play = Figures.OpenSandbox();
        VerletRope rope = HangRope(length: 4);
        rope.TakeDamage(new ExplosionDamageArgs { damage = 50 });
        rope.TakeDamage(new BulletDamageArgs { damage = 9 });
        Assert.Equal(1, rope.Health);
        RopeCutter.Cut(rope, node);
        var ropes = new List<VerletRope>();
        Scenes.All(ropes);
        VerletRope end = ropes.Find(other => other != rope && other.Object.Position == default)!;
        Assert.Equal((remainingNodes, 16 - remainingNodes), (rope.NodeCount, end.NodeCount));
        Assert.Equal(4, rope.Length + end.Length, 1e-3f);
        float height = end.Nodes.Positions[^1].Y;
        play.Wait(1);
        Assert.True(end.NodeCount <= 2 || end.Nodes.Positions[^1].Y < height - 2);
        Assert.Equal(100, rope.Nodes.Positions[0].Y);
    }

    /// <summary>Straight ropes are the difficult case, because their bounds have no width.</summary>
    [Fact]
    public void Straight_ropes_can_be_hit_from_any_side()
    {
        using Play play = Figures.OpenSandbox();
        VerletRope rope = HangRope(length: 6, new Vector2(3, 0));
        for (float x = -5; x < 11; x += 0.7f)
        {
            var muzzle = new Vector2(x, 94);
            Vector2 direction = Geometry.Normalize(new Vector2(3, 97.3f) - muzzle);
            Assert.True(rope.Collider.IntersectRay(muzzle, direction, out float distance));
            Assert.True(rope.HasHit(muzzle + direction * distance, direction, out _, out _, out _), $"from {x}");
        }
    }

    [Fact]
    public void Severed_ends_come_to_rest_on_the_ground()
    {
        using Play play = Figures.OpenSandbox();
        VerletRope rope = HangRope(length: 5, new Vector2(20, 6) - AnchorOrigin);
        RopeCutter.Cut(rope, 4);
        play.Wait(5);
        Vector2[] end = Scenes.FindObject("HangingRope (end)")!.Get<VerletRope>()!.Nodes.Positions;
        Assert.All(end, node => Assert.InRange(node.Y, 0, 0.5f));
    }

    /// <summary>Covers every way a figure can lose its grip on a rope.</summary>
    [Fact]
    public void Letting_go_of_a_rope_always_leaks_nothing()
    {
        using Play play = Figures.OpenSandbox();
        SController player = FigureSandbox.Figure;
        FigureSandbox.StartRagdoll(player);
        int initialPoints = CountPoints();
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
            VerletRope rope = HangRope(length: 6, palm + new Vector2(0, 5.5f) - AnchorOrigin);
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
            Assert.Equal(initialPoints, CountPoints());
        }
    }

    [Fact]
    public void Figures_can_grab_another_rope_immediately()
    {
        using Play play = Figures.OpenSandbox();
        SPController ragdoll = FigureSandbox.Figure.physicsController;
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        for (int i = 0; i < 2; i++)
        {
            HangRope(length: 6, ragdoll.GetMiddleGrabPoint() + new Vector2(0, 5.5f) - AnchorOrigin);
            play.Until(() => ragdoll.isGrabbing, within: i == 0 ? 2 : 0.2);
            ragdoll.Ungrab();
        }
    }

    /// <summary>Figures that grab the rope near the top slide down first, so the cut in the middle is above their hands.</summary>
    [Fact]
    public void Figures_fall_when_the_rope_is_cut_above_them()
    {
        using Play play = Figures.OpenSandbox();
        using var log = new EngineLogRecorder();
        SPController ragdoll = Figures.AddPlayer(0, 100).physicsController;
        VerletRope rope = HangRope(length: 6, ragdoll.GetMiddleGrabPoint() + new Vector2(0, 2) - AnchorOrigin);
        play.Until(() => ragdoll.isGrabbing, within: 1);
        play.Wait(3);
        rope.Cut(0.5f);
        float height = ragdoll.GetRootT().Position.Y;
        play.Wait(1);
        Assert.True(ragdoll.GetRootT().Position.Y < height - 2);
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Lower_figure_stays_on_the_rope_when_the_upper_one_lets_go()
    {
        using Play play = Figures.OpenSandbox();
        VerletRope rope = HangRope(length: 8);
        SPController[] ragdolls = [.. new[] { 97, 94 }.Select(static height => Figures.AddPlayer(0, height).physicsController)];
        play.Until(() => Array.TrueForAll(ragdolls, static ragdoll => ragdoll.isGrabbing), within: 1);
        play.Wait(0.5);
        var tethers = new List<TetherJoint>();
        Scenes.All(tethers);
        Assert.All(tethers, tether => Assert.Same(rope.Anchors[0].T, tether.OtherBody!.Object));
        ragdolls[0].Controller.Ungrab();
        play.Wait(0.7);
        Assert.True(ragdolls[1].isGrabbing && ragdolls[1].GetRootT().Position.Y > 92);
    }

    internal static int CountPoints() => MPhysics.OverlapSphere(default, 1e6f, LayerSet.All, new MRaycastHit[5000]);

    static VerletRope HangRope(float length, params Vector2[] anchors)
    {
        SceneObject obj = Assets.Get<Template>("Prefabs/LevelObjects/HangingRope")!.Create();
        var rope = obj.Get<VerletRope>()!;
        rope.Length = length;
        rope.Anchors[0].T.Position = AnchorOrigin + anchors.FirstOrDefault();
        foreach (Vector2 anchorPosition in anchors.Skip(1))
            rope.Anchors.Add(new() { T = obj.Add(new SceneObject("anchor")), IsFixed = true });
        for (int i = 1; i < anchors.Length; i++)
            rope.Anchors[i].T.Position = AnchorOrigin + anchors[i];
        rope.SetFromPreset(rope.Preset!);
        return rope;
    }
}
