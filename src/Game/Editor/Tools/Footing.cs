using Mirevale.Maps.Kinds.Triggers;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor.Tools;

/// <summary>The lower edge of an object that can stand on something, and what there is to stand on.</summary>
sealed class Footing
{
    /// <summary>So far from its ends the edge doesn't count, or things side by side would climb each other.</summary>
    const float Inset = 0.1f;

    /// <summary>What would fall or can only stand is set down from as high as this.</summary>
    const float Fall = 2.5f;

    static readonly LayerSet Grounds = Layers.Set("Default", "ground", "grabable");
    static readonly RayHit[] Hits = new RayHit[16];

    readonly float[] _feet = [];
    readonly float _reach;

    public Footing(MapObject o)
    {
        _reach = o.IsLoose || StandsOnItsOrigin(o) ? Fall : Magnet.Step;
        if (o.GetSolidBounds() is { } solid)
            (Corner, _feet) = (solid.Low, [Math.Min(Inset, solid.Size.X / 2), solid.Size.X / 2, Math.Max(solid.Size.X - Inset, solid.Size.X / 2)]);
        else
            (Corner, _feet) = (o.Object.Position, StandsOnItsOrigin(o) ? [0] : []);
    }

    /// <summary>The left end of the edge.</summary>
    public Vector2 Corner { get; }

    /// <summary>How high the ground is, if there is some close to the edge when its left end is there.</summary>
    public float? GroundNear(Vector2 corner, Predicate<MapObject?> counts)
    {
        float? highest = null;
        foreach (float foot in _feet)
            if (TopNear(corner + new Vector2(foot, 0), counts) is { } top && !(top < highest))
                highest = top;
        return highest;
    }

    float? TopNear(Vector2 at, Predicate<MapObject?> counts)
    {
        int count = Physics.RaycastAll(at + new Vector2(0, Magnet.Step), -Vector2.UnitY, Magnet.Step + _reach, Grounds, Hits);
        int first = Array.FindIndex(Hits, 0, count, hit => counts(hit.Collider.GetInParents<MapObject>()));
        return first < 0 ? null : Hits[first].Point.Y;
    }

    /// <summary>As a bush does, unlike a zone, which lies around it, and a target, which hovers.</summary>
    static bool StandsOnItsOrigin(MapObject o)
    {
        (Box seen, float origin) = (o.GetBounds(), o.Object.Position.Y);
        return o is not MO_CameraTriggerTarget && seen.High.Y - origin > 2 * (origin - seen.Low.Y);
    }
}
