using Mirevale.Gameplay.View;

namespace Mirevale.Tests.Gameplay.View;

public class LandingViewTests
{
    /// <summary>High above the level.</summary>
    static readonly Vector2 Start = new(0, 101), Landing = new(13, 100);

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1900, 500)]
    [InlineData(720, 1280)]
    public void Who_is_thrown_high_sees_where_he_will_land(int width, int height)
    {
        var (play, camera, target) = LevelView.Open(size: new(width, height));
        using Play _ = play;
        Scenes.Active.Add(new SceneObject("roof", at: Landing) { new Collider(Shape.Box(10, 0.1f)) });
        target.Position = Start;
        play.Wait(2);
        var body = new Body();
        target.Add(body);
        body.Velocity = Geometry.Direction(70) * 14;
        float size = camera.cam.Size;
        for (double begin = Clock.Now; target.Position.Y > Landing.Y;)
        {
            play.Frames(1);
            Assert.InRange(MathF.Abs(camera.cam.Size - size), 0, 0.2f);
            size = camera.cam.Size;
            Box view = camera.cam.View;
            Assert.True(view.Contains(target.Position));
            Assert.True(Clock.Now - begin < 0.5 || view.Contains(Landing), $"{Clock.Now - begin:0.00} s: {view}");
        }
        Assert.InRange(size, CameraFollow.defaultCamSize, 13);
        body.Kinematic = true;
        play.Wait(2.5f);
        Assert.Equal(CameraFollow.defaultCamSize, camera.cam.Size, 0.02f);
    }
}
