using Korvo.Physics;
using Mirevale.Core.DebugDrawing;

namespace Mirevale.DevTools.Ropes;

/// <summary>Shows where hands can grab ropes, which have points instead of colliders.</summary>
static class MPointTester
{
    const float MaxMarkerSize = 0.25f;   // metres; the farther a point is from the centre, the smaller its marker
    const float DisplayTime = 5;   // seconds

    static readonly MRaycastHit[] _hits = new MRaycastHit[16];

    /// <summary>Marks the points of all ropes within a radius.</summary>
    [Command("ropes.points")]
    static void ShowPoints(float x, float y, float radius)
    {
        int count = MPhysics.OverlapSphere(new(x, y), radius, LayerSet.All, _hits);
        foreach (MRaycastHit hit in _hits.AsSpan(0, count))
            MDraw.Circle(hit.Point, MaxMarkerSize * (1 - hit.Distance / radius) / 2, Palette.Crimson, fill: true).WithDuration(DisplayTime);
        EngineLog.Info($"{count} points found.");
    }
}
