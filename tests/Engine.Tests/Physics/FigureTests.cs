using System.Numerics;

namespace Engine.Tests.Physics;

public sealed class FigureTests
{
    const int Limbs = 3, Props = 2;

    [Fact]
    public void Thrown_into_boxes_it_holds_together_and_comes_to_rest()
    {
        Stage.Begin(floor: true);
        Layers.SetMeet(Limbs, Limbs, false);
        for (int i = 0; i < 10; i++) Stage.Put(Shape.Box(0.6f, 0.6f), new(6 + i % 2 * 0.62f, 0.31f + i / 2 * 0.62f), mass: 3, layer: Props);
        var figure = new Figure(new(0, 0.5f), Limbs);
        foreach (Body limb in figure.Bodies) limb.Velocity = new(20, 0);
        float gap = 0;
        for (int i = 0; i < 500; i++)
        {
            Loop.Frame(Clock.Step);
            gap = MathF.Max(gap, figure.Gap);
        }
        Assert.InRange(gap, 0, 0.06f);
        Assert.InRange(figure.Bodies.Max(b => b.Velocity.Length()), 0, 0.02f);
    }
}
