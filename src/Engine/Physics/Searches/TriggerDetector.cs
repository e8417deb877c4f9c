using System.Numerics;
using System.Runtime.InteropServices;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Detects what is inside triggers. The solver's own test would create garbage in every substep, for everything inside.</summary>
static class TriggerDetector
{
    /// <summary>The distance the solver keeps between objects that rest on each other.</summary>
    const float SolverMargin = 0.02f;

    /// <summary>Two fixtures that are near each other.</summary>
    record struct Pair(Fixture A, Fixture B, Collider OwnerA, Collider OwnerB, bool Overlaps);

    static readonly HashSet<(Fixture, Fixture)> KnownPairs = [];
    static readonly List<Pair> Pairs = [];

    public static void Begin()
    {
        KnownPairs.Clear();
        Pairs.Clear();
    }

    /// <summary>Takes over a pair of nearby fixtures if one of them is a trigger, so that the solver can ignore the pair.</summary>
    public static bool TryTake(Fixture a, Fixture b)
    {
        if (!a.IsSensor && !b.IsSensor)
            return false;
        if (!KnownPairs.Contains((b, a)) && KnownPairs.Add((a, b)))
            Pairs.Add(new(a, b, (Collider)a.Tag, (Collider)b.Tag, Overlaps: false));
        return true;
    }

    public static void Update()
    {
        int remaining = 0;
        Span<Pair> pairs = CollectionsMarshal.AsSpan(Pairs);
        foreach (Pair pair in pairs)
        {
            bool isNear = AreNear(pair), overlaps = isNear && Overlap(pair);
            if (overlaps != pair.Overlaps)
                ContactEvents.UpdateTrigger(pair.OwnerA, pair.OwnerB, overlaps);
            if (isNear)
                pairs[remaining++] = pair with { Overlaps = overlaps };
            else
                KnownPairs.Remove((pair.A, pair.B));
        }
        Pairs.RemoveRange(remaining, Pairs.Count - remaining);
    }

    /// <summary>Returns whether the fixtures are still near each other. A fixture without a tag has been removed.</summary>
    static bool AreNear(in Pair pair)
    {
        if (pair.A.Tag is null || pair.B.Tag is null || !pair.OwnerA.CollidesWith(pair.OwnerB))
            return false;
        for (int i = 0; i < pair.A.ProxyCount; i++)
            for (int j = 0; j < pair.B.ProxyCount; j++)
                if (Simulation.BroadPhase.TestOverlap(pair.A.Proxies[i].ProxyId, pair.B.Proxies[j].ProxyId))
                    return true;
        return false;
    }

    static bool Overlap(in Pair pair)
    {
        ShapePiece a = pair.OwnerA.GetPiece(pair.A), b = pair.OwnerB.GetPiece(pair.B);
        Span<Vector2> corners = stackalloc Vector2[ShapePiece.MaxCorners];
        for (int i = 0; i < a.PartCount; i++)
        {
            ReadOnlySpan<Vector2> part = a.GetPart(i);
            for (int c = 0; c < part.Length; c++)
                corners[c] = pair.B.Body.GetLocalPoint(pair.A.Body.GetWorldPoint(part[c].ToSolver())).ToVector();
            for (int j = 0; j < b.PartCount; j++)
                if (Convex.Overlap(corners[..part.Length], a.Radius + SolverMargin, b.GetPart(j), b.Radius))
                    return true;
        }
        return false;
    }
}
