namespace Mirevale.Menus.Preview;

/// <summary>Positions a camera to show an area of the world in a certain part of the window.</summary>
[Order(100)]   // after everything it shows has moved
public class CameraFitScreenAreaToWorld : Component
{
    public Camera Camera;
    public CameraFitMode FitMode = CameraFitMode.Expand;
    public SceneObject Target;   // the origin of the area

    /// <summary>The corners of the part of the window to use. (0, 0) is the bottom left and (1, 1) the top right.</summary>
    public Vector2 ScreenMinAnchor, ScreenMaxAnchor = Vector2.One;

    /// <summary>How to align the area if it doesn't completely fill its part of the window.</summary>
    public Vector2 SecondAxisAnchor = Anchor.Center;

    Vector2 _boundsOffset, _boundsSize = Vector2.One;

    public void SetBounds(Vector2 offset, Vector2 size) => (_boundsOffset, _boundsSize) = (offset, size);

    protected override void OnLateFrame() => Fit();

    public void Fit()
    {
        Vector2 areaSize = ScreenMaxAnchor - ScreenMinAnchor, unitViewSize = 2 * new Vector2(Camera.Aspect, 1);
        Vector2 requiredSize = _boundsSize / unitViewSize / areaSize;
        Camera.Size = FitMode switch
        {
            CameraFitMode.Width => requiredSize.X,
            CameraFitMode.Height => requiredSize.Y,
            CameraFitMode.Shrink => Math.Min(requiredSize.X, requiredSize.Y),
            _ => Math.Max(requiredSize.X, requiredSize.Y),
        };
        Vector2 unusedFraction = Vector2.One - requiredSize / Camera.Size, anchor = Anchor.Center + (SecondAxisAnchor - Anchor.Center) * unusedFraction;
        Camera.Object.Position = Target.Position + _boundsOffset - unitViewSize * Camera.Size * (ScreenMinAnchor + anchor * areaSize - Anchor.Center);
    }
}
