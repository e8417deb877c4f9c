using Mirevale.DevTools.Sandbox;
using Mirevale.LevelObjects.Rails;
using static Mirevale.LevelObjects.Rails.SplineMinecart;

namespace Mirevale.Tests.LevelObjects.Rails;

public class RailTests
{
    static readonly Vector2 RailsPosition = new(0, 100);

    /// <summary>The rails slope down, then level out. They can be drawn in either direction.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_cart_follows_rails_and_leaves_them_at_the_same_speed(bool drawnBackwards)
    {
        using Play play = Play.Start("Test_Floor");
        LayRails(drawnBackwards, new(0, 0), new(4, -2), new(8, -4), new(12, -4), new(14, -4), new(16, -4), new(18, -4));
        SplineMinecart cart = SpawnCart(new(1, 0.6f));
        play.Wait(0.2);
        Assert.NotEqual(State.None, cart.CurrentState.Value);
        play.Until(() => cart.Object.Position.X > 16);
        Assert.Equal((State.OnRails, 0), (cart.CurrentState.Value, MathF.Round(cart.Object.Angle)));
        Assert.Equal(RailsPosition.Y - 4 + cart.WheelOffset.Y, cart.Object.Position.Y, 0.02f);
        float x = cart.Object.Position.X;
        play.Wait(0.1);
        float speed = (cart.Object.Position.X - x) / 0.1f;
        Assert.InRange(speed, 7, 9);
        play.Until(() => cart.CurrentState.Value == State.None);
        Assert.Equal(speed, cart.Rb.Velocity.X, 0.5f);
        Assert.InRange(cart.Rb.Spin, -0.1f, 0.1f);
        play.Wait(0.2);
        Assert.Equal((State.None, speed), (cart.CurrentState.Value, cart.Rb.Velocity.X), (one, other) => one.Item1 == other.Item1 && MathF.Abs(one.Item2 - other.Item2) < 0.5f);
    }

    /// <summary>The rails lead over hills 4 metres high.</summary>
    [Theory]
    [InlineData(12, true)]
    [InlineData(16, false)]
    public void Figures_stay_in_a_cart_unless_it_is_too_fast(float speed, bool shouldStay)
    {
        using Play play = Figures.OpenSandbox();
        LayRails(false, [new(0, 0), new(3, 0), new(7, 0), new(10, 0), .. Hill(10), .. Hill(40)]);
        SplineMinecart cart = SpawnCart(new(2, 0.7f));
        cart.Rb.Kinematic = true;
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        SPController ragdoll = FigureSandbox.Figure.physicsController;
        Vector2 offset = cart.Object.Position + new Vector2(-0.2f, 1.4f) - ragdoll.GetRootT().Position;
        foreach (SPhysicsLimb limb in ragdoll.physicsLimbs)
            (limb.t.Position, limb.rb.Velocity) = (limb.t.Position + offset, default);
        play.Wait(2);
        cart.Rb.Kinematic = false;
        cart.Rb.Velocity = new(speed, 0);
        foreach (SPhysicsLimb limb in ragdoll.physicsLimbs)
            limb.rb.Velocity = new(speed, 0);
        play.Until(() => cart.Object.Position.X > 68, within: 15);
        Assert.Equal(shouldStay, Vector2.Distance(cart.Object.Position, ragdoll.GetRootT().Position) < 1.2f);
    }

    static IEnumerable<Vector2> Hill(float x) => [new(x + 5, 0), new(x + 10, 4), new(x + 15, 4), new(x + 20, 4), new(x + 25, 0), new(x + 30, 0)];

    static void LayRails(bool drawnBackwards, params Vector2[] points)
    {
        MSpline rails = Assets.Get<Template>("Prefabs/LevelObjects/Rails")!.Create<MSpline>();
        rails.Object.Position = RailsPosition;
        rails.Spline.Spline = new() { Points = [.. drawnBackwards ? points.Reverse() : points] };
        rails.RegisterPoints();
    }

    static SplineMinecart SpawnCart(Vector2 offset)
    {
        SplineMinecart cart = Assets.Get<Template>("Prefabs/LevelObjects/Minecart")!.Create<SplineMinecart>();
        cart.Object.Position = RailsPosition + offset;
        return cart;
    }
}
