using Mirevale.LevelObjects.Movers;
using Mirevale.LevelObjects.Scripts.MiniScripts;

namespace Mirevale.Tests.LevelObjects.Movers;

/// <summary>Tests small components that rotate, bob, accelerate or kick objects.</summary>
public class MotionComponentTests
{
    /// <summary>All wheels start at 90 degrees per second.</summary>
    [Theory]
    [InlineData(10, 100, false, 1, 95)]
    [InlineData(10, 100, false, 3, 295)]
    [InlineData(10, -1, false, 5, 575)]
    [InlineData(0, 0, true, 1, 4.5)]
    [InlineData(0, 0, true, 10, 450)]
    public void A_wheel_speeds_up(float acceleration, float maxSpeed, bool followsCurve, double seconds, float expected)
    {
        using Play play = Figures.OpenSandbox();
        foreach (string template in new[] { "Prefabs/View/TurningPicture", "Prefabs/LevelObjects/Sails" })
        {
            var wheel = Create<Rotate>(template);
            (wheel._speed, wheel._speedOverTime, wheel._maxSpeed) = (90, acceleration, maxSpeed);
            (wheel._useSpeedCurve, wheel._speedCurve) = (followsCurve, new(new CurveKey(0, 0), new CurveKey(1, 1)));
            play.Wait(seconds);
            Assert.Equal(0, Geometry.NormalizeAngle(wheel.Object.Angle - expected), 3f);
        }
    }

    [Fact]
    public void Objects_keep_bobbing_when_they_are_moved()
    {
        using Play play = Figures.OpenSandbox();
        SceneObject item = Scenes.Active.Add(new("thing") { new SimpleWaveAnimator { Amplitude = 0.5f } });
        item.Position = new(10, 100);
        var heights = new List<float>();
        for (int i = 0; i < 100; i++)
        {
            play.Frames(1);
            heights.Add(item.Position.Y);
        }
        Assert.Equal((99.5f, 100.5f), (MathF.Round(heights.Min(), 1), MathF.Round(heights.Max(), 1)));
    }

    /// <summary>The pad stops accelerating objects at 16 m/s.</summary>
    [Theory]
    [InlineData(0, 16, 0)]
    [InlineData(0, 15.9f, 1)]
    [InlineData(0, 0, 1)]
    [InlineData(180, 0, -1)]
    public void A_speed_pad_only_accelerates_slow_objects(float angle, float speed, int direction)
    {
        using Play play = Figures.OpenSandbox();
        SceneObject pad = Create<SpeedUp>("Prefabs/LevelObjects/SpeedUp").Object;
        (pad.Position, pad.Angle) = (new(0, 100), angle);
        Body ball = CreateBall(pad.ToWorld(new(-1.5f, 0.5f)));
        ball.Velocity = new(speed, 0);
        play.Wait(0.06);
        Assert.Equal(direction, MathF.Sign(ball.Velocity.X - speed));
    }

    /// <summary>The kick has an impulse of 5 N·s and an angle of 90 degrees.</summary>
    [Theory]
    [InlineData(true, 0, 5)]
    [InlineData(false, -5, 0)]
    public void A_kick_can_follow_the_world_axes_or_those_of_the_body(bool isWorldSpace, float x, float y)
    {
        using Play play = Figures.OpenSandbox();
        Body ball = CreateBall(new(0, 100));
        ball.Object.Angle = 90;
        ball.Object.Add(new MF_RandomForce { _force = new() { Value = new() { Min = 5, Max = 5 } }, _angle = new() { Value = new() { Min = 90, Max = 90 } }, _isWorldSpace = isWorldSpace }).Invoke();
        play.Wait(0.1);
        Assert.Equal(0, Vector2.Distance(new(x, y), ball.Velocity), 0.01f);
    }

    static Body CreateBall(Vector2 at)
    {
        var ball = new Body { Mass = 1, HasGravity = false };
        Scenes.Active.Add(new SceneObject("ball", at) { ball, new Collider(Shape.Circle(0.2f)) });
        return ball;
    }

    static T Create<T>(string template) where T : Component => Assets.Get<Template>(template)!.Create<T>();
}
