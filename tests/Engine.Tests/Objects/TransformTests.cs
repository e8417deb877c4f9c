using System.Numerics;

namespace Engine.Tests;

public class TransformTests
{
    /// <summary>The local transforms of a parent and its child, and the child's expected position, screen angle and mirroring in the world.</summary>
    public static readonly TheoryData<Transform2D, Transform2D, Vector2, float, bool> Cases = new()
    {
        { CreateTransform(1, 2, 0), CreateTransform(3, 0, 30), new(4, 2), 30, false },
        { CreateTransform(1, 2, 90), CreateTransform(3, 0, 30), new(1, 5), 120, false },
        { CreateTransform(1, 2, 0, flipped: true), CreateTransform(3, 0, 30), new(-2, 2), -30, true },
        { CreateTransform(1, 2, 90, flipped: true), CreateTransform(3, 0, 30), new(1, 5), -120, true },
        { CreateTransform(0, 0, 20, flipped: true), CreateTransform(0, 0, 50, flipped: true), default, 30, false },
        { CreateTransform(0, 0, 0) with { Scale = new(-2, 2) }, CreateTransform(3, 1, 30), new(-6, 2), -30, true },
        { CreateTransform(0, 0, 0) with { Scale = new(2, -2) }, CreateTransform(3, 1, 30), new(6, -2), 150, true },
        { CreateTransform(0, 0, 40) with { Scale = new(-1, -1) }, CreateTransform(0, 0, 30), default, -110, false },
    };

    static Transform2D CreateTransform(float x, float y, float angle, bool flipped = false) => new(new(x, y), angle, flipped, Vector2.One);

    [Theory, MemberData(nameof(Cases))]
    public void Transforms_combine_and_survive_a_change_of_parent(Transform2D outer, Transform2D inner, Vector2 position, float screenAngle, bool mirrored)
    {
        Loop.Begin();
        SceneObject parent = new("top") { LocalTransform = outer }, child = new("thing") { LocalTransform = inner };
        parent.Add(child);
        AssertTransform();
        child.SetParent(null);
        AssertTransform();
        child.SetParent(parent);
        AssertTransform();

        void AssertTransform()
        {
            AssertNear(position, child.Position);
            AssertNear(default, child.ToLocal(position));
            AssertNear(position + Geometry.Direction(screenAngle) * child.WorldScale.X * (mirrored ? -1 : 1), child.ToWorld(Vector2.UnitX));
            AssertNear(Geometry.Direction(screenAngle) * (mirrored ? -1 : 1), child.Right);
            Assert.Equal(0, Geometry.NormalizeAngle(screenAngle - child.ScreenAngle), 3);
            Assert.Equal(mirrored, child.Mirrored);
        }
    }

    [Fact]
    public void Moving_a_parent_moves_its_children()
    {
        SceneObject hand = new("hand", position: new(1, 0)), arm = new("arm", position: new(2, 0)) { hand }, body = new("body") { arm };
        AssertNear(new(3, 0), hand.Position);
        body.LocalAngle = 90;
        AssertNear(new(0, 3), hand.Position);
        hand.Position = new(0, 5);
        AssertNear(new(3, 0), hand.LocalPosition);
        arm.RotateAround(default, -90);
        AssertNear(new(5, 0), hand.Position);
        hand.Angle = 45;
        Assert.Equal(45, hand.ScreenAngle, 3);
        body.Scale = default;
        hand.Position = new(7, 7);
        AssertNear(default, hand.LocalPosition);
    }

    static void AssertNear(Vector2 expected, Vector2 actual) => Assert.True((expected - actual).Length() < 1e-4f, $"{expected} expected, {actual} found");
}
