namespace Mirevale.Core.Values;

/// <summary>A separate curve for each axis.</summary>
public class AnimationCurve2D : DataAsset
{
    public Curve curveX;
    public Curve curveY;

    public Vector2 Evaluate(float t) => new(curveX.Evaluate(t), curveY.Evaluate(t));
}
