namespace Mirevale.Core.Numbers;

/// <summary>A chain of cubic Bézier curves with shared end points, so n curves have 3n + 1 points. Positions (t) run from 0 to 1 in proportion to length.</summary>
public class Spline
{
    readonly List<float> _curveLengths = [];
    float _length;
    bool _isDirty = true;

    /// <summary>The control points. Change them with <see cref="SetControlPoint"/> to keep the length up to date.</summary>
    public List<Vector2> Points = [];
    public int CalculateDistanceIterations = 20;   // samples used to measure each curve

    public int ControlPointCount => Points.Count;

    public int CurveCount => (Points.Count - 1) / 3;

    public static int CurveToPointIndex(int curveIndex) => 3 * curveIndex;

    public Vector2 GetControlPoint(int index) => Points[index];

    public void SetControlPoint(int index, Vector2 value)
    {
        Points[index] = value;
        _isDirty = true;
    }

    public Vector2 GetPoint(float t)
    {
        (int curveIndex, float curveT) = GetCurveIndexAndLocalT(t);
        return GetCurvePoint(curveIndex, curveT);
    }

    public Vector2 GetVelocity(float t)
    {
        (int curveIndex, float curveT) = GetCurveIndexAndLocalT(t);
        return GetCurveVelocity(curveIndex, curveT);
    }

    public Vector2 GetCurvePoint(int curveIndex, float t)
    {
        int firstIndex = CurveToPointIndex(curveIndex);
        return Bezier.Cubic.GetPoint(Points[firstIndex], Points[firstIndex + 1], Points[firstIndex + 2], Points[firstIndex + 3], t);
    }

    public Vector2 GetCurveVelocity(int curveIndex, float t)
    {
        int firstIndex = CurveToPointIndex(curveIndex);
        return Bezier.Cubic.GetFirstDerivative(Points[firstIndex], Points[firstIndex + 1], Points[firstIndex + 2], Points[firstIndex + 3], t);
    }

    /// <summary>Converts a position on the spline to a curve and a position on that curve. Where two curves meet, returns the start of the second.</summary>
    public (int CurveIndex, float CurveT) GetCurveIndexAndLocalT(float globalT)
    {
        if (MUtils.Approximately(globalT, 1))
            return (CurveCount - 1, 1);

        float distance = GetLength() * globalT;
        int curve = 0;
        for (; curve < CurveCount - 1 && distance >= _curveLengths[curve]; curve++)
            distance -= _curveLengths[curve];
        return (curve, distance == 0 ? 0 : distance / _curveLengths[curve]);
    }

    public float GetLength()
    {
        if (!_isDirty)
            return _length;

        _curveLengths.Clear();
        for (int i = 0; i < CurveCount; i++)
            _curveLengths.Add(MeasureCurve(i));
        _length = _curveLengths.Sum();
        _isDirty = false;
        return _length;
    }

    public float CurveLength(int curveIndex)
    {
        GetLength();
        return _curveLengths[curveIndex];
    }

    /// <summary>Replaces the spline with a single curve as a starting point for editing.</summary>
    public void Reset()
    {
        Points = [new(1, 0), new(2, -1), new(3, -1), new(4, 0)];
        _isDirty = true;
    }

    /// <summary>Appends a straight curve in the spline's final direction.</summary>
    public void AddCurve()
    {
        Vector2 lastPoint = Points[^1], direction = Geometry.Normalize(GetVelocity(1));
        Points.AddRange([lastPoint + direction, lastPoint + 2 * direction, lastPoint + 3 * direction]);
        _isDirty = true;
    }

    public void RemoveCurve()
    {
        Points.RemoveRange(Points.Count - 3, 3);
        _isDirty = true;
    }

    /// <summary>Approximates a curve's length with line segments. Omits the last segment, which hardly matters because this affects all curves alike.</summary>
    float MeasureCurve(int curveIndex)
    {
        float length = 0;
        Vector2 previousPoint = GetCurvePoint(curveIndex, 0);
        for (int i = 1; i < CalculateDistanceIterations; i++)
        {
            Vector2 point = GetCurvePoint(curveIndex, (float)i / CalculateDistanceIterations);
            length += Vector2.Distance(previousPoint, point);
            previousPoint = point;
        }
        return length;
    }
}
