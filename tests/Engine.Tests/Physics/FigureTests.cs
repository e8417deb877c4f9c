using System.Numerics;
using static Engine.Tests.Physics.PhysicsScene;

namespace Engine.Tests.Physics;

public sealed class FigureTests
{
    const int LimbLayer = 3, PropLayer = 2;

    static void Begin(bool floor = false)
    {
        PhysicsScene.Begin(floor);
        Layers.SetCollision(LimbLayer, LimbLayer, false);
    }

    [Theory]
    [InlineData(20, 0.05f)]
    [InlineData(60, 0.2f)]
    public void Thrown_figures_stay_in_one_piece_and_come_to_rest(float speed, float maxGap)
    {
        Begin(floor: true);
        for (int i = 0; i < 10; i++)
            AddBody(Shape.Box(0.6f, 0.6f), new(6 + i % 2 * 0.62f, 0.31f + i / 2 * 0.62f), mass: 3, layer: PropLayer);
        AddCollider(Shape.Box(0.1f, 20), new(12, 10));
        var figure = new Figure(new(0, 0.5f), LimbLayer);
        foreach (Body limb in figure.Bodies)
            limb.Velocity = new(speed, 0);
        float gap = 0;
        for (int i = 0; i < 500; i++)
        {
            Run(0.02);
            gap = MathF.Max(gap, figure.MaxJointGap);
        }
        Assert.InRange(gap, 0, maxGap);
        Assert.InRange(figure.Bodies.Max(b => b.Velocity.Length()), 0, 0.02f);
        Assert.All(figure.Bodies, b => Assert.InRange(b.GetPosition().X, -50, 12));
    }

    [Fact]
    public void Mirrored_figures_move_as_mirror_images()
    {
        Begin();
        Figure[] figures = [new(new(-3, 0), LimbLayer), new(new(3, 0), LimbLayer, isMirrored: true)];
        foreach ((Figure figure, int side) in figures.Zip([1, -1]))
        {
            figure.Bodies[2].Kinematic = true;
            figure.Bodies[9].Velocity = new(5 * side, 0);
            figure.Bodies[5].AddLocalForce(new(1, 0), ForceKind.Impulse);
            foreach (HingeJoint hinge in figure.Hinges.OfType<HingeJoint>())
                hinge.Spring = hinge.Spring!.Value with { Target = 40 * side };
        }
        for (int i = 0; i < 100; i++)
        {
            Run(0.02);
            for (int limb = 0; limb < 14; limb++)
            {
                (Transform2D left, Transform2D right) = (figures[0].Bodies[limb].SimulatedTransform, figures[1].Bodies[limb].SimulatedTransform);
                Assert.True(Vector2.Distance(left.Position, right.Position * new Vector2(-1, 1)) < 0.01f, $"limb {limb}, step {i}: {left.Position} and {right.Position}");
                Assert.Equal(left.Angle, right.Angle, 1f);   // angles are measured before mirroring
            }
        }
        Assert.InRange(figures[0].Hinges[5]!.Angle, 35, 45);
        Assert.InRange(figures[1].Hinges[5]!.Angle, -45, -35);
    }

    [Fact]
    public void Flipping_a_figure_mirrors_its_pose()
    {
        Begin();
        Engine.Physics.Gravity = default;
        var figure = new Figure(default, LimbLayer);
        figure.Bodies[2].Kinematic = true;
        foreach (HingeJoint hinge in figure.Hinges.OfType<HingeJoint>())
            hinge.Spring = new(30, 20, Target: 10);
        Run(10);
        Vector2[] before = [.. figure.Bodies.Select(b => b.GetPosition())];
        figure.Root.Flipped = true;
        foreach (HingeJoint hinge in figure.Hinges.OfType<HingeJoint>())
        {
            hinge.Limits = new(-hinge.Limits!.Value.Max, -hinge.Limits.Value.Min);
            hinge.Spring = new(30, 20, Target: -10);
        }
        Run(1);
        Assert.InRange(figure.MaxJointGap, 0, 0.005f);
        Assert.All(figure.Bodies.Zip(before), pair => Assert.InRange(Vector2.Distance(pair.First.GetPosition(), pair.Second * new Vector2(-1, 1)), 0, 0.01f));
    }

    [Fact]
    public void Full_turns_of_limbs_do_not_change_the_pose()
    {
        Begin();
        Engine.Physics.Gravity = default;
        var figure = new Figure(default, LimbLayer);
        Run(0.1);
        for (int i = 0; i < 14; i++)
            figure.Bodies[i].Object.LocalAngle += (i % 3 - 1) * 360;
        figure.Root.Angle = 190;
        Run(1);
        Assert.InRange(figure.MaxJointGap, 0, 0.005f);
        Assert.InRange(figure.Bodies.Max(b => MathF.Abs(b.Spin)), 0, 0.1f);
        Assert.All(figure.Hinges.Skip(1), hinge => Assert.InRange(hinge!.Angle, hinge.Limits!.Value.Min - 2, hinge.Limits.Value.Max + 2));
    }

    [Fact]
    public void Angle_drives_keep_a_figure_standing()
    {
        Begin(floor: true);
        var figure = new Figure(new(0, 0.02f), LimbLayer);
        foreach (Body limb in figure.Bodies)
            limb.Object.Add(new AngleDrive { Stiffness = 1000, Target = limb.Object.Angle });
        figure.Bodies[3].Velocity = new(1, 0);
        Run(6);
        Assert.True(figure.Bodies[3].GetPosition().Y > 1.9f);
        Assert.InRange(figure.Bodies.Max(b => MathF.Abs(b.Spin)), 0, 0.5f);
    }

    [Fact]
    public void The_simulation_is_deterministic()
    {
        int[] Simulate()
        {
            Begin(floor: true);
            for (int i = 0; i < 100; i++)
                AddBody(Shape.Box(0.7f, 0.7f), new(-5 + i % 10 * 1.05f, 0.4f + i / 10 * 0.8f), mass: 2, layer: PropLayer).Object.Angle = i;
            AddCollider(Shape.Ground([new(-6.5f, 30), new(-6, -0.5f), new(6, -0.5f), new(6.5f, 30)], isClosed: false));
            var figures = new List<Figure>();
            for (int i = 0; i < 4; i++)
            {
                Run(0.5);
                figures.Add(new(new(-4 + i * 2.5f, 10), LimbLayer));
            }
            Run(4);
            return [.. figures.SelectMany(f => f.Bodies).SelectMany(b => new[] { b.GetPosition().X, b.GetPosition().Y, b.SimulatedTransform.Angle }).Select(BitConverter.SingleToInt32Bits)];
        }
        int[] first = Simulate();
        Assert.Equal(first, Simulate());
    }
}
