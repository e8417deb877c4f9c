namespace Mirevale.Effects;

/// <summary>Lets a tiled or sliced sprite grow with its object while its pattern stays as large as it is.</summary>
public class SpriteAutoSize : Component
{
    const float MinSquaredChange = 1e-10f;

    /// <summary>What is shrunk to nothing can't be stretched back.</summary>
    static readonly Vector2 MinScale = new(1e-4f);

    public SpriteVisual Renderer;
    public Vector2 BaseSize;
    public Vector2 BaseScale;
    public bool ChangeLocalScale = true;

    Vector2 _oldScale;

    protected override void OnStarted() => UpdateSize();

    protected override void OnFrame()
    {
        if (Vector2.DistanceSquared(Object.WorldScale, _oldScale) >= MinSquaredChange)
            UpdateSize();
    }

    void UpdateSize()
    {
        _oldScale = Object.WorldScale;
        Vector2 scale = Vector2.Max(Vector2.Abs(Geometry.Rotate(_oldScale, Renderer.Object.LocalAngle)), MinScale);
        Renderer.Size = BaseSize * scale;
        if (ChangeLocalScale)
            Renderer.Object.Scale = BaseScale / scale;
    }
}
