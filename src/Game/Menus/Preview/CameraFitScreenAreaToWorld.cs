namespace Mirevale.Menus.Preview;

/// <summary>Shows a place of the world in a part of the window.</summary>
[Order(100)]   // after all that it shows
public class CameraFitScreenAreaToWorld : Component
{
    public Camera Camera;
    public CameraFitMode FitMode = CameraFitMode.Expand;

    /// <summary>What the place is counted from.</summary>
    public SceneObject Target;

    /// <summary>The part of the window, as shares of it.</summary>
    public Vector2 ScreenMinAnchor, ScreenMaxAnchor = Vector2.One;

    /// <summary>Where the place stands in that part, in the direction in which room is left.</summary>
    public Vector2 SecondAxisAnchor = Anchor.Center;

    Vector2 _boundsOffset, _boundsSize = Vector2.One;

    public void SetBounds(Vector2 offset, Vector2 size) => (_boundsOffset, _boundsSize) = (offset, size);

    protected override void OnLateFrame() => Fit();

    public void Fit()
    {
        Vector2 part = ScreenMaxAnchor - ScreenMinAnchor, unitViewSize = 2 * new Vector2(Camera.Aspect, 1);
        Vector2 needed = _boundsSize / unitViewSize / part;
        Camera.Size = FitMode switch
        {
            CameraFitMode.Width => needed.X,
            CameraFitMode.Height => needed.Y,
            CameraFitMode.Shrink => Math.Min(needed.X, needed.Y),
            _ => Math.Max(needed.X, needed.Y),
        };
        Vector2 spare = Vector2.One - needed / Camera.Size, anchor = Anchor.Center + (SecondAxisAnchor - Anchor.Center) * spare;
        Camera.Object.Position = Target.Position + _boundsOffset - unitViewSize * Camera.Size * (ScreenMinAnchor + anchor * part - Anchor.Center);
    }
}
