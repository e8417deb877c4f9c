namespace Mirevale.LevelObjects.Breaking;

/// <summary>Cuts a pane of glass into triangles that fan out from the edge point nearest to the hit. Long, narrow panes are cut in a zigzag instead, because a fan would only produce slivers.</summary>
static class GlassCutter
{
    const float CornerTolerance = 0.01f,   // metres; if the hit is this close to a corner, the triangles meet farther along the edge instead
        MinTipShift = 0.1f, MaxTipShift = 0.3f;   // fraction of the edge's length
    const float MinSliceWidth = 0.08f,   // metres, at the wide end
        MinPieceWidth = 0.012f;   // metres; thinner pieces can't have a collider and are left out
    const float NarrowRatio = 4,   // length-to-width ratio above which a pane counts as narrow
        LengthPerTurn = 3;   // length of pane per turn of the zigzag, in pane widths
    const int MaxTurns = 10;

    static readonly float[] SliceCountWeights = [0.5f, 1, 0.5f, 0.25f];
    static readonly int[] SliceCounts = [1, 2, 3, 4];

    /// <summary>Fills <paramref name="pieces"/> with triangles that cover the pane, except where they would be too thin for a collider.</summary>
    /// <param name="corners">The corners of the pane, in order around its edge.</param>
    public static void Cut(Vector2[] corners, Vector2 hit, List<Triangle> pieces)
    {
        pieces.Clear();
        (float height, float width) = (Vector2.Distance(corners[0], corners[1]), Vector2.Distance(corners[1], corners[2]));
        if (height > NarrowRatio * width)
            CutZigzag(corners[0], corners[1], corners[3], corners[2], height / width, pieces);
        else if (width > NarrowRatio * height)
            CutZigzag(corners[1], corners[2], corners[0], corners[3], width / height, pieces);
        else
            CutFan(corners, hit, pieces);
    }

    /// <summary>Cuts a zigzag between two parallel sides, each given by its start and end.</summary>
    static void CutZigzag(Vector2 start, Vector2 end, Vector2 oppositeStart, Vector2 oppositeEnd, float aspectRatio, List<Triangle> pieces)
    {
        int turns = Math.Clamp((int)(aspectRatio / LengthPerTurn), 2, MaxTurns);
        (Vector2 previous, Vector2 previousOpposite) = (start, oppositeStart);
        for (int i = 1; i <= turns; i++)
        {
            float fraction = (i + MRandom.Range(-0.3f, 0.3f)) / (turns + 1);
            Vector2 next = Vector2.Lerp(start, end, fraction);
            Add(new(previous, previousOpposite, next), pieces);
            (start, end, oppositeStart, oppositeEnd) = (oppositeStart, oppositeEnd, start, end);
            (previous, previousOpposite) = (previousOpposite, next);
        }
        Add(new(previous, previousOpposite, end), pieces);
        Add(new(previousOpposite, end, oppositeEnd), pieces);
    }

    static void CutFan(Vector2[] corners, Vector2 hit, List<Triangle> pieces)
    {
        (int edge, Vector2 tip) = FindTip(corners, hit);
        CutSlices(tip, GetCorner(edge - 1), GetCorner(edge), pieces);
        CutSlices(tip, GetCorner(edge + 1), GetCorner(edge + 2), pieces);
        CutSlices(tip, GetCorner(edge + 2), GetCorner(edge + 3), pieces);

        Vector2 GetCorner(int corner) => corners[(corner + corners.Length) % corners.Length];
    }

    static (int Edge, Vector2 Tip) FindTip(Vector2[] corners, Vector2 hit)
    {
        (int Edge, Vector2 Tip) nearest = default;
        float minDistance = float.MaxValue;
        for (int i = 0; i < corners.Length; i++)
        {
            (Vector2 from, Vector2 to) = (corners[i], corners[(i + 1) % corners.Length]);
            Vector2 tip = MMath.ProjectOnSegment(from, to, hit);
            if (Math.Min(Vector2.Distance(hit, from), Vector2.Distance(hit, to)) <= CornerTolerance)
                return (i, tip + Geometry.Normalize((from + to) / 2 - tip) * Vector2.Distance(from, to) * MRandom.Range(MinTipShift, MaxTipShift));
            if (Vector2.Distance(hit, tip) is var distance && distance < minDistance)
                (nearest, minDistance) = ((i, tip), distance);
        }
        return nearest;
    }

    static void CutSlices(Vector2 tip, Vector2 from, Vector2 to, List<Triangle> pieces)
    {
        int count = Math.Clamp((int)(Vector2.Distance(from, to) / MinSliceWidth), 1, MRandom.WeightedRandom(SliceCountWeights, SliceCounts));
        float jitter = 1f / (3 * (count + 1));
        Vector2 previous = from;
        for (int i = 1; i <= count; i++)
        {
            Vector2 next = i == count ? to : Vector2.Lerp(from, to, (float)i / count + MRandom.Range(-jitter, jitter));
            Add(new(tip, previous, next), pieces);
            previous = next;
        }
    }

    static void Add(Triangle piece, List<Triangle> pieces)
    {
        if (piece.Width >= MinPieceWidth)
            pieces.Add(piece);
    }
}
