namespace Mirevale.Core.Numbers;

/// <summary>Draws a spline as a line with a repeating texture.</summary>
public class SplineRenderer : Component
{
    public SplineComponent Spline;
    public LineVisual LineRenderer;
    public float Density = 3;   // points per metre
    public float TextureScale = 1;   // repetitions per metre

    /// <summary>Updates the line. Call this after every change to the spline.</summary>
    public void SetSplineDirty()
    {
        int count = Math.Max(2, (int)MathF.Round(Spline.GetLength() * Density));
        if (LineRenderer.Points.Length != count)
            LineRenderer.Points = new Vector2[count];
        for (int i = 0; i < count; i++)
            LineRenderer.Points[i] = Spline.GetPoint(i / (count - 1f));
        (LineRenderer.InWorldSpace, LineRenderer.Repeats) = (true, Spline.GetLength() * TextureScale);
    }

    protected override void OnStarted() => SetSplineDirty();
}
