namespace Mirevale.LevelObjects.Breaking;

/// <summary>How a pane splits: into a fan of triangles from that point of its edge which is nearest to the hit. One that is long and narrow would be all needles: it is cut in a zigzag.</summary>
static class GlassCutter
{
    /// <summary>Closer to a corner than this, the fan begins further along the edge, by a share of it.</summary>
    const float CornerTolerance = 0.01f, MinTipShift = 0.1f, MaxTipShift = 0.3f;

    /// <summary>In metres: a slice is at least so wide at its broad end, and what is thinner can't be touched.</summary>
    const float MinSliceWidth = 0.08f, MinPieceWidth = 0.012f;

    /// <summary>Times its width: a longer pane is narrow. Such a one has a turn for each so much.</summary>
    const float NarrowRatio = 4, LengthPerTurn = 3;
    const int MaxTurns = 10;

    static readonly float[] SliceCountWeights = [0.5f, 1, 0.5f, 0.25f];
    static readonly int[] SliceCounts = [1, 2, 3, 4];

    /// <summary>The pieces cover the pane, but for what is too thin to be touched.</summary>
    /// <param name="corners">Of the pane, in their order around it.</param>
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

    /// <summary>Between two sides that run the same way.</summary>
    static void CutZigzag(Vector2 from, Vector2 to, Vector2 fromAcross, Vector2 toAcross, float aspectRatio, List<Triangle> pieces)
    {
        int turns = Math.Clamp((int)(aspectRatio / LengthPerTurn), 2, MaxTurns);
        (Vector2 last, Vector2 lastAcross) = (from, fromAcross);
        for (int i = 1; i <= turns; i++)
        {
            float fraction = (i + MRandom.Range(-0.3f, 0.3f)) / (turns + 1);
            Vector2 next = Vector2.Lerp(from, to, fraction);
            Add(new(last, lastAcross, next), pieces);
            (from, to, fromAcross, toAcross) = (fromAcross, toAcross, from, to);
            (last, lastAcross) = (lastAcross, next);
        }
        Add(new(last, lastAcross, to), pieces);
        Add(new(lastAcross, to, toAcross), pieces);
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
        float spread = 1f / (3 * (count + 1));
        Vector2 last = from;
        for (int i = 1; i <= count; i++)
        {
            Vector2 next = i == count ? to : Vector2.Lerp(from, to, (float)i / count + MRandom.Range(-spread, spread));
            Add(new(tip, last, next), pieces);
            last = next;
        }
    }

    static void Add(Triangle piece, List<Triangle> pieces)
    {
        if (piece.Width >= MinPieceWidth)
            pieces.Add(piece);
    }
}
