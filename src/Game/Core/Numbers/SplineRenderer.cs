namespace Mirevale.Core.Numbers;

/// <summary>Draws a spline as a line whose texture repeats along it.</summary>
public class SplineRenderer : Component
{
    public SplineComponent Spline;
    public LineVisual LineRenderer;

    /// <summary>Points to a metre.</summary>
    public float Density = 3;

    /// <summary>How often the texture stands on a metre.</summary>
    public float TextureScale = 1;

    /// <summary>To be called after any change of the spline.</summary>
    public void SetSplineDirty()
    {
        int count = Math.Max(2, (int)MathF.Round(Spline.GetLength() * Density));
        if (LineRenderer.Points.Length != count)
            LineRenderer.Points = new Vector2[count];
        for (int i = 0; i < count; i++)
            LineRenderer.Points[i] = Spline.GetPoint(i / (count - 1f));
        (LineRenderer.InWorld, LineRenderer.Repeats) = (true, Spline.GetLength() * TextureScale);
    }

    protected override void OnStarted() => SetSplineDirty();
}
