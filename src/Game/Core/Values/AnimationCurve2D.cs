namespace Mirevale.Core.Values;

/// <summary>Two curves, one for each direction.</summary>
public class AnimationCurve2D : DataAsset
{
    public Curve curveX;
    public Curve curveY;

    public Vector2 Evaluate(float t) => new(curveX.At(t), curveY.At(t));
}
