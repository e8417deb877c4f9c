namespace Mirevale.LevelObjects.Ziplines;

/// <summary>A section of a line, from one post to the next.</summary>
readonly record struct ZiplineAnchor(Vector2 Position, Vector2 Next)
{
    public Vector2 Direction => Geometry.Normalize(Next - Position);   // a unit vector
    public float Length => Vector2.Distance(Position, Next);

    /// <summary>Returns how far along this section a point is, in metres.</summary>
    public float GetDistance(Vector2 point) => Vector2.Dot(point - Position, Direction);
}
