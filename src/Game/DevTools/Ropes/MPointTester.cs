using Korvo.Physics;
using Mirevale.Core.DebugDrawing;

namespace Mirevale.DevTools.Ropes;

/// <summary>Shows what hands find of ropes, which have no colliders to look at.</summary>
static class MPointTester
{
    /// <summary>Of a point in the middle, in metres: the farther away, the smaller it is drawn.</summary>
    const float MaxMarkerSize = 0.25f;

    /// <summary>In game seconds.</summary>
    const float DisplayTime = 5;

    static readonly MRaycastHit[] _hits = new MRaycastHit[16];

    /// <summary>The first of all that lie within the radius.</summary>
    [Command("ropes.points")]
    static void ShowPoints(float x, float y, float radius)
    {
        int count = MPhysics.OverlapSphere(new(x, y), radius, LayerSet.All, _hits);
        foreach (MRaycastHit hit in _hits.AsSpan(0, count))
            MDraw.Circle(hit.Point, MaxMarkerSize * (1 - hit.Distance / radius) / 2, Palette.Crimson, fill: true).WithDuration(DisplayTime);
        EngineLog.Info($"{count} found.");
    }
}
