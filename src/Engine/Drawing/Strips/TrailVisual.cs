using System.Numerics;

namespace Engine;

/// <summary>A trail behind a moving object.</summary>
[Order(1000)]   // after everything has moved
public sealed class TrailVisual : StripVisual
{
    readonly record struct Mark(Vector2 Position, double Time);

    const float MinMarkDistance = 0.05f;   // metres

    readonly List<Mark> _marks = [];
    Vector2[] _points = [];

    public float Lifetime = 0.5f;   // seconds until each part disappears

    /// <summary>Whether the trail keeps growing. Existing parts disappear either way.</summary>
    public bool Emits = true;

    public void Clear() => _marks.Clear();

    public override Box LocalBounds => Matrix3x2.Invert(Object.Matrix, out Matrix3x2 toLocal) ? ComputeBounds(default).Transformed(toLocal) : default;

    protected override void OnLateFrame()
    {
        int expiredCount = 0;
        while (expiredCount < _marks.Count && _marks[expiredCount].Time + Lifetime <= Clock.Now)
            expiredCount++;
        _marks.RemoveRange(0, expiredCount);
        Vector2 position = Object.Position;
        if (Emits && (_marks.Count == 0 || Vector2.Distance(_marks[^1].Position, position) >= MinMarkDistance))
            _marks.Add(new(position, Clock.Now));
    }

    internal override void Draw(IRenderer renderer, Camera camera) => Draw(renderer, camera, Points, isClosed: false, scale: 1);

    private protected override Box ComputeBounds(in Matrix3x2 transform) => Box.Around(Points).Expanded(Width);

    /// <summary>The trail's points, newest first.</summary>
    ReadOnlySpan<Vector2> Points
    {
        get
        {
            if (_points.Length <= _marks.Count)
                _points = new Vector2[_marks.Count * 2 + 8];
            int count = 0;
            if (Emits)
                _points[count++] = Object.Position;
            for (int i = _marks.Count - 1; i >= 0; i--)
                _points[count++] = _marks[i].Position;
            return _points.AsSpan(0, count);
        }
    }
}
