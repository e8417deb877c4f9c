using System.Numerics;

namespace Engine.Tests;

public class PlaceTests
{
    /// <summary>Outer and inner place, then how the inner one is seen: position, angle on the screen, mirrored.</summary>
    public static readonly TheoryData<Transform2D, Transform2D, Vector2, float, bool> Cases = new()
    {
        { At(1, 2, 0), At(3, 0, 30), new(4, 2), 30, false },
        { At(1, 2, 90), At(3, 0, 30), new(1, 5), 120, false },
        { At(1, 2, 0, flipped: true), At(3, 0, 30), new(-2, 2), -30, true },
        { At(1, 2, 90, flipped: true), At(3, 0, 30), new(1, 5), -120, true },
        { At(0, 0, 20, flipped: true), At(0, 0, 50, flipped: true), default, 30, false },
        { At(0, 0, 0) with { Scale = new(-2, 2) }, At(3, 1, 30), new(-6, 2), -30, true },
        { At(0, 0, 0) with { Scale = new(2, -2) }, At(3, 1, 30), new(6, -2), 150, true },
        { At(0, 0, 40) with { Scale = new(-1, -1) }, At(0, 0, 30), default, -110, false },
    };

    static Transform2D At(float x, float y, float angle, bool flipped = false) => new(new(x, y), angle, flipped, Vector2.One);

    [Theory, MemberData(nameof(Cases))]
    public void Places_add_up_and_survive_another_parent(Transform2D outer, Transform2D inner, Vector2 position, float seenAngle, bool mirrored)
    {
        Loop.Begin();
        SceneObject top = new("top") { LocalTransform = outer }, thing = new("thing") { LocalTransform = inner };
        top.Add(thing);
        Check();
        thing.SetParent(null);
        Check();
        thing.SetParent(top);
        Check();

        void Check()
        {
            Near(position, thing.Position);
            Near(default, thing.ToLocal(position));
            Near(position + Geometry.Direction(seenAngle) * thing.WorldScale.X * (mirrored ? -1 : 1), thing.ToWorld(Vector2.UnitX));
            Near(Geometry.Direction(seenAngle) * (mirrored ? -1 : 1), thing.Right);
            Assert.Equal(0, Geometry.NormalizeAngle(seenAngle - thing.ScreenAngle), 3);
            Assert.Equal(mirrored, thing.Mirrored);
        }
    }

    [Fact]
    public void What_moves_above_moves_all_below()
    {
        SceneObject hand = new("hand", at: new(1, 0)), arm = new("arm", at: new(2, 0)) { hand }, body = new("body") { arm };
        Near(new(3, 0), hand.Position);
        body.LocalAngle = 90;
        Near(new(0, 3), hand.Position);
        hand.Position = new(0, 5);
        Near(new(3, 0), hand.LocalPosition);
        arm.RotateAround(default, -90);
        Near(new(5, 0), hand.Position);
        hand.Angle = 45;
        Assert.Equal(45, hand.ScreenAngle, 3);
        body.Scale = default;
        hand.Position = new(7, 7);
        Near(default, hand.LocalPosition);
    }

    static void Near(Vector2 expected, Vector2 actual) => Assert.True((expected - actual).Length() < 1e-4f, $"{expected} expected, {actual} found");
}
