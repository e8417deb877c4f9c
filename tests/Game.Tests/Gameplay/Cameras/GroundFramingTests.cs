using Mirevale.Gameplay.Cameras;

namespace Mirevale.Tests.Gameplay.Cameras;

public class GroundFramingTests
{
    /// <summary>The target is in the middle of the view unless the view is raised.</summary>
    [Theory]
    [InlineData(0, 0.25f)]
    [InlineData(4, 0.43f)]
    public void The_ground_only_fills_more_of_the_view_if_there_is_a_gap_in_it(float gap, float ratio)
    {
        const float width = 100, height = 100;
        var (play, camera, target) = CameraLevel.Start();
        using Play _ = play;
        foreach (int side in new[] { -1, 1 })
            Scenes.Active.Add(new SceneObject("roof", position: new(side * (width + gap) / 2, height)) { new Collider(Shape.Box(width, 20, new(0, -10))) });
        target.Position = new(-5, height + CameraFollow.FeetOffset);
        camera.CutToTarget();
        play.Wait(1);
        Box view = camera.cam.View;
        Assert.Equal(ratio, (height - view.Low.Y) / view.Size.Y, 0.01f);
    }
}
