using Mirevale.Maps.ObjectTypes.Triggers;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor.Tools;

/// <summary>The lower edge of an object that can stand on something, and what there is to stand on.</summary>
sealed class GroundSnapper
{
    /// <summary>So far from its ends the edge doesn't count, or things side by side would climb each other.</summary>
    const float EdgeInset = 0.1f;

    /// <summary>What would fall or can only stand is set down from as high as this.</summary>
    const float MaxDropHeight = 2.5f;

    static readonly LayerSet GroundLayers = Layers.Set("Default", "ground", "grabable");
    static readonly RayHit[] HitBuffer = new RayHit[16];

    readonly float[] _rayOffsets = [];
    readonly float _snapDistance;

    public GroundSnapper(MapObject o)
    {
        _snapDistance = o.IsLoose || IsOriginAtBase(o) ? MaxDropHeight : Magnet.Step;
        if (o.GetSolidBounds() is { } solid)
            (Corner, _rayOffsets) = (solid.Low, [Math.Min(EdgeInset, solid.Size.X / 2), solid.Size.X / 2, Math.Max(solid.Size.X - EdgeInset, solid.Size.X / 2)]);
        else
            (Corner, _rayOffsets) = (o.Object.Position, IsOriginAtBase(o) ? [0] : []);
    }

    /// <summary>The left end of the edge.</summary>
    public Vector2 Corner { get; }

    /// <summary>How high the ground is, if there is some close to the edge when its left end is there.</summary>
    public float? FindGroundHeight(Vector2 corner, Predicate<MapObject?> filter)
    {
        float? highest = null;
        foreach (float rayOffset in _rayOffsets)
            if (RaycastGround(corner + new Vector2(rayOffset, 0), filter) is { } top && !(top < highest))
                highest = top;
        return highest;
    }

    float? RaycastGround(Vector2 position, Predicate<MapObject?> filter)
    {
        int count = Physics.RaycastAll(position + new Vector2(0, Magnet.Step), -Vector2.UnitY, Magnet.Step + _snapDistance, GroundLayers, HitBuffer);
        int first = Array.FindIndex(HitBuffer, 0, count, hit => filter(hit.Collider.GetInParents<MapObject>()));
        return first < 0 ? null : HitBuffer[first].Point.Y;
    }

    /// <summary>As a bush does, unlike a zone, which lies around it, and a target, which hovers.</summary>
    static bool IsOriginAtBase(MapObject o)
    {
        (Box bounds, float origin) = (o.GetBounds(), o.Object.Position.Y);
        return o is not MO_CameraTriggerTarget && bounds.High.Y - origin > 2 * (origin - bounds.Low.Y);
    }
}
