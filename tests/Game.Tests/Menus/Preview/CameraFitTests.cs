using Mirevale.Menus.Preview;

namespace Mirevale.Tests.Menus.Preview;

public class CameraFitTests
{
    /// <summary>In a square image, an area of 10 × 5 metres needs a camera size of 5 to fit its width and 2.5 to fit its height.</summary>
    [Theory]
    [InlineData(CameraFitMode.Width, 5)]
    [InlineData(CameraFitMode.Height, 2.5f)]
    [InlineData(CameraFitMode.Shrink, 2.5f)]
    [InlineData(CameraFitMode.Expand, 5)]
    public void Fit_mode_determines_which_side_fits(CameraFitMode mode, float size)
    {
        Loop.Begin();
        using var square = new RenderTexture(100, 100);
        var fit = new CameraFitScreenAreaToWorld { Camera = new() { Target = square }, FitMode = mode, Target = new("place", position: new(3, 4)) };
        Scenes.Active.Add(new SceneObject("all") { fit.Target, new SceneObject("view") { fit.Camera, fit } });
        fit.SetBounds(default, new(10, 5));
        fit.Fit();
        Assert.Equal((size, new(3, 4)), (fit.Camera.Size, fit.Camera.Object.Position));
    }
}
