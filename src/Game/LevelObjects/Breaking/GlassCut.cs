namespace Mirevale.LevelObjects.Breaking;

/// <summary>How a pane splits: into a fan of triangles from that point of its edge which is nearest to the hit. One that is long and narrow would be all needles: it is cut in a zigzag.</summary>
static class GlassCut
{
    /// <summary>Closer to a corner than this, the fan begins further along the edge, by a share of it.</summary>
    const float CornerReach = 0.01f, LeastShift = 0.1f, MostShift = 0.3f;

    /// <summary>In metres: a slice is at least so wide at its broad end, and what is thinner can't be touched.</summary>
    const float NarrowSlice = 0.08f, Thinnest = 0.012f;

    /// <summary>Times its width: a longer pane is narrow. Such a one has a turn for each so much.</summary>
    const float Narrow = 4, TurnEach = 3;
    const int MostTurns = 10;

    static readonly float[] Chances = [0.5f, 1, 0.5f, 0.25f];
    static readonly int[] Counts = [1, 2, 3, 4];

    /// <summary>The pieces cover the pane, but for what is too thin to be touched.</summary>
    /// <param name="corners">Of the pane, in their order around it.</param>
    public static void Cut(Vector2[] corners, Vector2 hit, List<Triangle> pieces)
    {
        pieces.Clear();
        (float height, float width) = (Vector2.Distance(corners[0], corners[1]), Vector2.Distance(corners[1], corners[2]));
        if (height > Narrow * width)
            Zigzag(corners[0], corners[1], corners[3], corners[2], height / width, pieces);
        else if (width > Narrow * height)
            Zigzag(corners[1], corners[2], corners[0], corners[3], width / height, pieces);
        else
            Fan(corners, hit, pieces);
    }

    /// <summary>Between two sides that run the same way.</summary>
    static void Zigzag(Vector2 from, Vector2 to, Vector2 fromAcross, Vector2 toAcross, float length, List<Triangle> pieces)
    {
        int turns = Math.Clamp((int)(length / TurnEach), 2, MostTurns);
        (Vector2 last, Vector2 lastAcross) = (from, fromAcross);
        for (int i = 1; i <= turns; i++)
        {
            float share = (i + MRandom.Range(-0.3f, 0.3f)) / (turns + 1);
            Vector2 next = Vector2.Lerp(from, to, share);
            Add(new(last, lastAcross, next), pieces);
            (from, to, fromAcross, toAcross) = (fromAcross, toAcross, from, to);
            (last, lastAcross) = (lastAcross, next);
        }
        Add(new(last, lastAcross, to), pieces);
        Add(new(lastAcross, to, toAcross), pieces);
    }

    static void Fan(Vector2[] corners, Vector2 hit, List<Triangle> pieces)
    {
        (int edge, Vector2 tip) = FindTip(corners, hit);
        Slice(tip, At(edge - 1), At(edge), pieces);
        Slice(tip, At(edge + 1), At(edge + 2), pieces);
        Slice(tip, At(edge + 2), At(edge + 3), pieces);

        Vector2 At(int corner) => corners[(corner + corners.Length) % corners.Length];
    }

    static (int Edge, Vector2 Tip) FindTip(Vector2[] corners, Vector2 hit)
    {
        (int Edge, Vector2 Tip) nearest = default;
        float least = float.MaxValue;
        for (int i = 0; i < corners.Length; i++)
        {
            (Vector2 from, Vector2 to) = (corners[i], corners[(i + 1) % corners.Length]);
            Vector2 tip = MMath.ProjectOnSegment(from, to, hit);
            if (Math.Min(Vector2.Distance(hit, from), Vector2.Distance(hit, to)) <= CornerReach)
                return (i, tip + Geometry.Normalize((from + to) / 2 - tip) * Vector2.Distance(from, to) * MRandom.Range(LeastShift, MostShift));
            if (Vector2.Distance(hit, tip) is var distance && distance < least)
                (nearest, least) = ((i, tip), distance);
        }
        return nearest;
    }

    static void Slice(Vector2 tip, Vector2 from, Vector2 to, List<Triangle> pieces)
    {
        int count = Math.Clamp((int)(Vector2.Distance(from, to) / NarrowSlice), 1, MRandom.WeightedRandom(Chances, Counts));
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
        if (piece.Width >= Thinnest)
            pieces.Add(piece);
    }
}
