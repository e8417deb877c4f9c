namespace Mirevale.Effects;

/// <summary>Resizes a tiled or sliced sprite when its object is scaled, so the pattern repeats instead of stretching.</summary>
public class SpriteAutoSize : Component
{
    const float MinSquaredChange = 1e-10f;

    static readonly Vector2 MinScale = new(1e-4f);   // avoids division by zero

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
