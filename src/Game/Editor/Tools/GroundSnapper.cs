using Mirevale.Maps.Objects;
using Mirevale.Maps.ObjectTypes.Triggers;

namespace Mirevale.Editor.Tools;

/// <summary>Finds the ground below an object, so the magnet can place the object on it.</summary>
sealed class GroundSnapper
{
    const float EdgeInset = 0.1f;   // metres to ignore at each end of the object; otherwise, it would climb onto its neighbours
    const float MaxDropHeight = 2.5f;   // metres; objects that fall or have to stand on something snap to the ground from up to this height

    static readonly LayerSet GroundLayers = Layers.CreateSet("Default", "ground", "grabable");
    static readonly RayHit[] HitBuffer = new RayHit[16];

    readonly float[] _rayOffsets = [];
    readonly float _snapDistance;

    public GroundSnapper(MapObject mapObject)
    {
        _snapDistance = mapObject.IsLoose || IsOriginAtBase(mapObject) ? MaxDropHeight : EditorMagnet.PositionStep;
        if (mapObject.GetSolidBounds() is { } solidBounds)
            (Corner, _rayOffsets) = (solidBounds.Low, [Math.Min(EdgeInset, solidBounds.Size.X / 2), solidBounds.Size.X / 2, Math.Max(solidBounds.Size.X - EdgeInset, solidBounds.Size.X / 2)]);
        else
            (Corner, _rayOffsets) = (mapObject.Object.Position, IsOriginAtBase(mapObject) ? [0] : []);
    }

    /// <summary>The bottom left corner of the object.</summary>
    public Vector2 Corner { get; }

    /// <summary>Returns the height of the ground below the object if its bottom left corner were at <paramref name="corner"/>. Null if there's no ground nearby.</summary>
    public float? FindGroundHeight(Vector2 corner, Predicate<MapObject?> filter)
    {
        float? highestGround = null;
        foreach (float rayOffset in _rayOffsets)
            if (RaycastGround(corner + new Vector2(rayOffset, 0), filter) is { } groundHeight && !(groundHeight < highestGround))
                highestGround = groundHeight;
        return highestGround;
    }

    float? RaycastGround(Vector2 position, Predicate<MapObject?> filter)
    {
        int count = Physics.RaycastAll(position + new Vector2(0, EditorMagnet.PositionStep), -Vector2.UnitY, EditorMagnet.PositionStep + _snapDistance, GroundLayers, HitBuffer);
        int firstHit = Array.FindIndex(HitBuffer, 0, count, hit => filter(hit.Collider.GetInParents<MapObject>()));
        return firstHit < 0 ? null : HitBuffer[firstHit].Point.Y;
    }

    /// <summary>Returns whether the object's origin is at its base, like a bush's. Zones have their origin in the centre, and camera targets float in mid-air.</summary>
    static bool IsOriginAtBase(MapObject mapObject)
    {
        (Box bounds, float origin) = (mapObject.GetBounds(), mapObject.Object.Position.Y);
        return mapObject is not MO_CameraTriggerTarget && bounds.High.Y - origin > 2 * (origin - bounds.Low.Y);
    }
}
