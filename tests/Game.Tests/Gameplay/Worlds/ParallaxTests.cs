using Mirevale.Gameplay.Worlds;
using Mirevale.Tests.Gameplay.Cameras;

namespace Mirevale.Tests.Gameplay.Worlds;

public class ParallaxTests
{
    /// <summary>The view is 40 m wide, and rows extend 5 m beyond it on both sides.</summary>
    [Theory]
    [InlineData(0, new[] { 0f }, -25)]
    [InlineData(0, new[] { 12f }, -5)]
    [InlineData(0, new[] { 12f, -3 }, -25)]
    [InlineData(0, new[] { 500f }, 475)]
    [InlineData(0.5f, new[] { 4f }, -13)]
    [InlineData(1, new[] { 500f }, 475)]
    public void Parallax_rows_have_no_gaps_wherever_the_camera_goes(float factor, float[] cameraPath, float firstX)
    {
        var (play, camera, _) = CameraLevel.Start();
        using Play __ = play;
        camera.target = null;
        camera.cam.Size = 20 / camera.cam.Aspect;
        var hills = new Parallax
        {
            Layers = [new() { Templates = [Assets.Get<Template>("Prefabs/View/Cloud")!], SpawnDistance = 10, Buffer = 5, ParallaxFactor = new(factor) }],
        };
        Scenes.Active.Add(new("hills") { hills });
        hills.Init();
        foreach (float x in cameraPath)
        {
            camera.SetPosition(new(x, x));
            play.Frames(1);
        }
        Assert.Equal([firstX, firstX + 10, firstX + 20, firstX + 30, firstX + 40], hills.Object.Children.Select(hill => MathF.Round(hill.Position.X, 3)).Order());
        Assert.All(hills.Object.Children, hill => Assert.Equal(cameraPath[^1] * factor, hill.Position.Y, 0.001f));
    }
}
