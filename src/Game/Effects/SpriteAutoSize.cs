namespace Mirevale.Effects;

/// <summary>Lets a tiled or sliced sprite grow with its object while its pattern stays as large as it is.</summary>
public class SpriteAutoSize : Component
{
    const float LeastSquaredChange = 1e-10f;

    /// <summary>What is shrunk to nothing can't be stretched back.</summary>
    static readonly Vector2 SmallestScale = new(1e-4f);

    public SpriteVisual Renderer;
    public Vector2 BaseSize;
    public Vector2 BaseScale;
    public bool ChangeLocalScale = true;

    Vector2 _oldScale;

    protected override void OnStarted() => Fit();

    protected override void OnFrame()
    {
        if (Vector2.DistanceSquared(Object.WorldScale, _oldScale) >= LeastSquaredChange)
            Fit();
    }

    void Fit()
    {
        _oldScale = Object.WorldScale;
        Vector2 scale = Vector2.Max(Vector2.Abs(Geometry.Rotate(_oldScale, Renderer.Object.LocalAngle)), SmallestScale);
        Renderer.Size = BaseSize * scale;
        if (ChangeLocalScale)
            Renderer.Object.Scale = BaseScale / scale;
    }
}
