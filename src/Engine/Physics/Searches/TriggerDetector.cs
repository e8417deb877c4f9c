using System.Numerics;
using System.Runtime.InteropServices;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Finds who is inside a trigger. The solver's own test leaves garbage in each substep, for everybody who stays there.</summary>
static class TriggerDetector
{
    /// <summary>The solver keeps things so far apart that lie on each other.</summary>
    const float SolverMargin = 0.02f;

    /// <summary>Two that have come near each other.</summary>
    record struct Pair(Fixture A, Fixture B, Collider OwnerA, Collider OwnerB, bool Overlaps);

    static readonly HashSet<(Fixture, Fixture)> Known = [];
    static readonly List<Pair> Pairs = [];

    public static void Begin()
    {
        Known.Clear();
        Pairs.Clear();
    }

    /// <summary>Takes two that come near each other, if one of them is a trigger: the solver needn't look at them.</summary>
    public static bool TryTake(Fixture a, Fixture b)
    {
        if (!a.IsSensor && !b.IsSensor)
            return false;
        if (!Known.Contains((b, a)) && Known.Add((a, b)))
            Pairs.Add(new(a, b, (Collider)a.Tag, (Collider)b.Tag, Overlaps: false));
        return true;
    }

    public static void Update()
    {
        int left = 0;
        Span<Pair> pairs = CollectionsMarshal.AsSpan(Pairs);
        foreach (Pair pair in pairs)
        {
            bool isNear = AreNear(pair), overlaps = isNear && Overlap(pair);
            if (overlaps != pair.Overlaps)
                ContactEvents.UpdateTrigger(pair.OwnerA, pair.OwnerB, overlaps);
            if (isNear)
                pairs[left++] = pair with { Overlaps = overlaps };
            else
                Known.Remove((pair.A, pair.B));
        }
        Pairs.RemoveRange(left, Pairs.Count - left);
    }

    /// <summary>A fixture without an owner has been taken away.</summary>
    static bool AreNear(in Pair pair)
    {
        if (pair.A.Tag is null || pair.B.Tag is null || !pair.OwnerA.CollidesWith(pair.OwnerB))
            return false;
        for (int i = 0; i < pair.A.ProxyCount; i++)
            for (int j = 0; j < pair.B.ProxyCount; j++)
                if (Simulation.Tree.TestOverlap(pair.A.Proxies[i].ProxyId, pair.B.Proxies[j].ProxyId))
                    return true;
        return false;
    }

    static bool Overlap(in Pair pair)
    {
        Piece a = pair.OwnerA.PieceOf(pair.A), b = pair.OwnerB.PieceOf(pair.B);
        Span<Vector2> corners = stackalloc Vector2[Piece.MaxCorners];
        for (int i = 0; i < a.PartCount; i++)
        {
            ReadOnlySpan<Vector2> part = a.Part(i);
            for (int c = 0; c < part.Length; c++)
                corners[c] = pair.B.Body.GetLocalPoint(pair.A.Body.GetWorldPoint(part[c].ToSolver())).ToVector();
            for (int j = 0; j < b.PartCount; j++)
                if (Convex.Overlap(corners[..part.Length], a.Radius + SolverMargin, b.Part(j), b.Radius))
                    return true;
        }
        return false;
    }
}
