namespace Mirevale.Unused.Effects;

/// <summary>Makes its object larger and smaller along two curves, also in a pause. Several in a row can be out of step.</summary>
public class SimpleScaleAnimator : Component
{
    const float LongestOffset = 1000;

    public Vector2 StartScale = Vector2.One;
    public Curve CurveX, CurveY;

    /// <summary>In real seconds.</summary>
    public float StartOffset;
    public bool AddRandomOffset;

    protected override void OnCreated()
    {
        if (AddRandomOffset)
            StartOffset += MRandom.Range(0, LongestOffset);
    }

    protected override void OnFrame()
    {
        float time = (float)Clock.RealNow + StartOffset;
        Object.Scale = StartScale * new Vector2(CurveX.At(time), CurveY.At(time));
    }
}
