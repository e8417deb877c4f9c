namespace Mirevale.LevelObjects.Ziplines;

/// <summary>A post of a line, where its walker passes, and where that passes the next one.</summary>
readonly record struct ZiplineAnchor(Vector2 Position, Vector2 Next)
{
    /// <summary>To the next post, at length 1.</summary>
    public Vector2 Direction => Geometry.Normalize(Next - Position);
    public float Length => Vector2.Distance(Position, Next);

    /// <summary>How far on this stretch a point is.</summary>
    public float GetDistance(Vector2 point) => Vector2.Dot(point - Position, Direction);
}
