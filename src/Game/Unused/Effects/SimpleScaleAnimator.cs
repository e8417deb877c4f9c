namespace Mirevale.Unused.Effects;

/// <summary>Scales an object along two curves, even while the game is paused. Different offsets keep several objects from moving in sync.</summary>
public class SimpleScaleAnimator : Component
{
    const float MaxRandomOffset = 1000;

    public Vector2 StartScale = Vector2.One;
    public Curve CurveX, CurveY;
    public float StartOffset;   // seconds, real time
    public bool AddRandomOffset;

    protected override void OnCreated()
    {
        if (AddRandomOffset)
            StartOffset += MRandom.Range(0, MaxRandomOffset);
    }

    protected override void OnFrame()
    {
        float time = (float)Clock.RealNow + StartOffset;
        Object.Scale = StartScale * new Vector2(CurveX.Evaluate(time), CurveY.Evaluate(time));
    }
}
