namespace Mirevale.LevelObjects.Terrain;

/// <summary>A stretch of an outline where figures can stand, and the turf on it. The turf hangs straight down, even on slopes.</summary>
/// <param name="points">The points of the outline, from left to right.</param>
/// <param name="hasLeftEnd">Whether the ground drops off on the left instead of meeting a wall. If so, the turf hangs over the corner.</param>
sealed class TurfRun(Vector2[] points, bool hasLeftEnd, bool hasRightEnd)
{
    const float MaxSlope = 1.2f;   // rise over run, about 50 degrees
    const float TopHeight = 0.12f, BottomDepth = 0.68f;   // metres the turf extends above and below the ground
    const float TextureLength = 4,   // metres before the texture repeats
        CutInterval = 0.5f;   // metres between points where the texture can be cut
    const float EndOverhang = 0.24f,   // metres the turf extends beyond the corner
        EndLength = 0.58f,   // metres from the corner to where the normal turf starts
        EndOverlap = 0.02f;   // metres
    const float ContactDistance = 0.05f;   // metres; anything closer counts as touching the ground
    const float BendLength = 0.1f;   // metres on either side of a bend over which the turf's thickness changes

    public Vector2 Left => points[0];
    public Vector2 Right => points[^1];
    public bool HasLeftEnd => hasLeftEnd;
    public bool HasRightEnd => hasRightEnd;

    /// <param name="isPiece">Whether the ground continues beyond both ends of its top edge, as in <see cref="Terrain2D.IsPiece"/>.</param>
    public static List<TurfRun> FindRuns(Vector2[] outline, bool isPiece = false)
    {
        Vector2[] points = Polygon.IsClockwise(outline) ? outline : [.. outline.Reverse()];
        var runs = new List<TurfRun>();
        for (int i = 0; i < points.Length; i++)
        {
            if (!CanStandOn(i) || CanStandOn(i - 1))
                continue;
            int last = i;
            while (CanStandOn(last))
                last++;
            runs.Add(new([.. Enumerable.Range(i, last - i + 1).Select(GetPoint)], TurnsDown(i), TurnsDown(last)));
        }
        return runs;

        Vector2 GetPoint(int i) => points[(i + points.Length) % points.Length];
        Vector2 GetEdge(int i) => GetPoint(i + 1) - GetPoint(i);
        bool CanStandOn(int i) => GetEdge(i) is var edge && edge.X > 0 && MathF.Abs(edge.Y) <= MaxSlope * edge.X;
        bool TurnsDown(int corner) => !(isPiece && (corner == 0 || corner == points.Length - 3)) && Vector2.Cross(GetEdge(corner - 1), GetEdge(corner)) < 0;
    }

    public float DistanceTo(Vector2 point)
    {
        float nearest = float.MaxValue;
        for (int i = 1; i < points.Length; i++)
            nearest = MathF.Min(nearest, MMath.DistanceToSegment(points[i - 1], points[i], point));
        return nearest;
    }

    /// <summary>Returns the parts of the turf not covered by a solid shape.</summary>
    /// <param name="solid">The convex outline of the shape.</param>
    /// <param name="isInFront">Whether the shape is drawn in front of the turf. If so, it also hides turf level with its top.</param>
    public IEnumerable<TurfRun> Subtract(Vector2[] solid, bool isInFront = false)
    {
        (float from, float to) = (float.MaxValue, float.MinValue);
        foreach (float height in isInFront ? [-ContactDistance, ContactDistance] : new[] { ContactDistance })
            for (int i = 1; i < points.Length; i++)
            {
                Vector2 segment = points[i] - points[i - 1];
                (float enters, float leaves) = ClipToOutline(solid, points[i - 1] + new Vector2(0, height), segment);
                if (enters < leaves)
                    (from, to) = (MathF.Min(from, points[i - 1].X + enters * segment.X), MathF.Max(to, points[i - 1].X + leaves * segment.X));
            }
        bool isOpenLeft = hasLeftEnd && !Contains(Left - new Vector2(ContactDistance)), isOpenRight = hasRightEnd && !Contains(Right + new Vector2(ContactDistance, -ContactDistance));
        if (from > to)
            return [new(points, isOpenLeft, isOpenRight)];
        var left = new List<TurfRun>();
        if (from > Left.X + ContactDistance)
            left.Add(new(Slice(Left.X, from), isOpenLeft, false));
        if (to < Right.X - ContactDistance)
            left.Add(new(Slice(to, Right.X), false, isOpenRight));
        return left;

        bool Contains(Vector2 point) => ClipToOutline(solid, point, default) is (0, 1);
    }

    /// <param name="endArea">The part of the texture with the end of the turf.</param>
    public void BuildMesh(MeshBandBuilder turf, MeshBandBuilder ends, Box endArea)
    {
        float end = MathF.Min(EndLength, (Right.X - Left.X) / 2);
        BuildMiddle(turf, Left.X + (hasLeftEnd ? end : 0), Right.X - (hasRightEnd ? end : 0));
        if (hasLeftEnd)
            BuildEnd(ends, endArea, Left.X, end / EndLength);
        if (hasRightEnd)
            BuildEnd(ends, endArea, Right.X, -end / EndLength);
    }

    /// <summary>Adds the turf between the ends. The texture is stretched slightly, so it starts and ends at points where it can be cut.</summary>
    void BuildMiddle(MeshBandBuilder turf, float from, float to)
    {
        float length = to - from;
        if (length < EndOverlap)
            return;
        float repeats = MathF.Max(1, MathF.Round(length / CutInterval)) * CutInterval / TextureLength;
        turf.BeginBand();
        foreach (float x in GetColumns(from - EndOverlap, to + EndOverlap))
        {
            float u = (x - from) / length * repeats;
            AddColumn(turf, x, new(u, 1), new(u, 0));
        }
    }

    /// <param name="scale">The horizontal scale. Below 1 on short ledges, and negative at the right end.</param>
    void BuildEnd(MeshBandBuilder ends, Box area, float corner, float scale)
    {
        ends.BeginBand();
        foreach (float x in new[] { -EndOverhang, 0, EndLength + EndOverlap })
        {
            float u = float.Lerp(area.Low.X, area.High.X, (x + EndOverhang) / (EndOverhang + EndLength + EndOverlap));
            AddColumn(ends, corner + x * scale, new(u, area.High.Y), new(u, area.Low.Y));
        }
    }

    /// <summary>Adds a column of vertices. Turf is taller on slopes, so it looks equally thick everywhere.</summary>
    void AddColumn(MeshBandBuilder bands, float x, Vector2 uvHigh, Vector2 uvLow)
    {
        int left = FindEdge(x - BendLength / 2), right = FindEdge(x + BendLength / 2);
        float before = GetThickness(left), after = GetThickness(right);
        float high = GetSlope(left) > GetSlope(right) ? MathF.Min(before, after) : MathF.Max(before, after);
        Vector2 ground = GetGroundPoint(x);
        bands.AddColumn(ground + new Vector2(0, TopHeight * high), ground - new Vector2(0, BottomDepth * (before + after) / 2), uvHigh, uvLow);
    }

    IEnumerable<float> GetColumns(float from, float to) => points[1..^1]
        .SelectMany(static bend => new[] { bend.X - BendLength, bend.X, bend.X + BendLength })
        .Where(x => x > from && x < to)
        .Append(from).Append(to).Order();

    Vector2[] Slice(float from, float to) => [GetGroundPoint(from), .. points.Where(point => point.X > from && point.X < to), GetGroundPoint(to)];

    /// <summary>Returns the point on the ground at the given X position. Beyond its ends, the ground continues at the same slope.</summary>
    Vector2 GetGroundPoint(float x)
    {
        int i = FindEdge(x);
        return new(x, points[i].Y + (x - points[i].X) * GetSlope(i));
    }

    float GetThickness(int edge) => MathF.Sqrt(1 + GetSlope(edge) * GetSlope(edge));

    float GetSlope(int edge) => (points[edge + 1].Y - points[edge].Y) / (points[edge + 1].X - points[edge].X);

    int FindEdge(float x)
    {
        int i = 0;
        while (i < points.Length - 2 && x >= points[i + 1].X)
            i++;
        return i;
    }

    /// <summary>Returns where a segment enters and leaves a convex outline, as fractions of the segment's length. If `Leaves` is less than `Enters`, the segment is outside.</summary>
    static (float Enters, float Leaves) ClipToOutline(Vector2[] outline, Vector2 start, Vector2 segment)
    {
        float enters = 0, leaves = 1, turn = Polygon.IsClockwise(outline) ? -1 : 1;
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 edge = outline[(i + 1) % outline.Length] - outline[i];
            float depth = turn * Vector2.Cross(edge, start - outline[i]), depthChange = turn * Vector2.Cross(edge, segment);
            if (depthChange > 0)
                enters = MathF.Max(enters, -depth / depthChange);
            else if (depthChange < 0)
                leaves = MathF.Min(leaves, -depth / depthChange);
            else if (depth < 0)
                return (1, 0);
        }
        return (enters, leaves);
    }
}
