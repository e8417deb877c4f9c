using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor.Tools;

/// <summary>Moves, rotates or scales a group of objects. Always starts from their original transforms, so rounding errors don't add up.</summary>
public class TransformDrag
{
    const float MinSize = 0.05f;   // metres

    readonly (MapObject Object, TransformData Start)[] _objects;
    readonly RotatedBounds2D _bounds;

    /// <summary>Finds the ground below the grabbed object while the magnet is on.</summary>
    readonly GroundSnapper _groundSnapper;

    /// <param name="grabbedObject">The object under the pointer. The magnet only snaps this one, and the others move with it.</param>
    public TransformDrag(IEnumerable<MapObject> objects, RotatedBounds2D bounds, MapObject grabbedObject)
    {
        _objects = [.. objects.Select(static item => (item, GetTransform(item)))];
        _bounds = Frame = bounds;
        _groundSnapper = new(grabbedObject);
    }

    /// <summary>The current bounds of all objects.</summary>
    public RotatedBounds2D Frame { get; private set; }

    /// <summary>The point the objects rotate around.</summary>
    public Vector2 Center => _bounds.center;

    public bool HasChanged => Array.Exists(_objects, static item => item.Object.Object.Position != item.Start.position || item.Object.Object.Angle != item.Start.rotation || item.Object.Object.Scale != item.Start.scale);

    public void Move(Vector2 offset)
    {
        Vector2 corner = _groundSnapper.Corner + offset, snappedCorner = EditorMagnet.SnapPosition(corner);
        if (EditorMagnet.IsActive && _groundSnapper.FindGroundHeight(corner with { X = snappedCorner.X }, item => !Array.Exists(_objects, entry => entry.Object == item)) is { } ground)
            snappedCorner.Y = ground;
        MoveFreely(snappedCorner - _groundSnapper.Corner);
    }

    public void MoveFreely(Vector2 offset)
    {
        foreach ((MapObject mapObject, TransformData start) in _objects)
            mapObject.Object.Position = start.position + offset;
        Frame = new(_bounds.center + offset, _bounds.size, _bounds.rotation);
    }

    /// <summary>Rotates the objects around their common centre by an angle in degrees.</summary>
    public void Rotate(float angle)
    {
        angle = EditorMagnet.SnapAngle(_bounds.rotation + angle) - _bounds.rotation;
        foreach ((MapObject mapObject, TransformData start) in _objects)
        {
            start.Apply(mapObject.Object);
            mapObject.Object.RotateAround(_bounds.center, angle);
        }
        Frame = new(_bounds.center, _bounds.size, _bounds.rotation + angle);
    }

    /// <summary>Moves one side or corner of the frame, while the opposite one stays where it is.</summary>
    /// <param name="axis">The direction from the frame's centre to that side or corner. Each component is −1, 0 or 1.</param>
    public void Scale(Vector2 axis, Vector2 offset)
    {
        Vector2 size = _bounds.size, localOffset = Geometry.Rotate(offset, -_bounds.rotation), edge = _bounds.center + axis * size / 2;
        Vector2 newSize = _bounds.rotation == 0 ? size + (EditorMagnet.SnapPosition(edge + localOffset) - edge) * axis : EditorMagnet.SnapPosition(size + localOffset * axis);
        newSize = Vector2.Max(new(axis.X == 0 ? size.X : newSize.X, axis.Y == 0 ? size.Y : newSize.Y), new(MinSize));
        Vector2 ratio = new(size.X > 0 ? newSize.X / size.X : 1, size.Y > 0 ? newSize.Y / size.Y : 1);
        Vector2 center = _bounds.center + Geometry.Rotate(axis * (newSize - size) / 2, _bounds.rotation);
        foreach ((MapObject mapObject, TransformData start) in _objects)
        {
            Vector2 localPosition = Geometry.Rotate(start.position - _bounds.center, -_bounds.rotation) * ratio;
            mapObject.Object.Position = center + Geometry.Rotate(localPosition, _bounds.rotation);
            mapObject.Object.Scale = MapObject.ClampScale(start.scale * ToObjectRatio(ratio, (start.flipped ? -start.rotation : start.rotation) - _bounds.rotation));
        }
        Frame = new(center, newSize, _bounds.rotation);
    }

    public void Revert()
    {
        Frame = _bounds;
        foreach ((MapObject mapObject, TransformData start) in _objects)
            start.Apply(mapObject.Object);
    }

    public EditCmd_Transform ToCommand() => new([.. _objects.Select(static item => new EditCmd_Transform.Entry(item.Object.Id, item.Start, GetTransform(item.Object)))]);

    static TransformData GetTransform(MapObject mapObject)
    {
        Tween.Complete(mapObject.Object);
        return mapObject.Object.GetData(TransformData.Space.Global);
    }

    /// <summary>Converts a scale ratio from the frame's axes to an object's. The angle is the object's rotation relative to the frame, in degrees.</summary>
    static Vector2 ToObjectRatio(Vector2 ratio, float angle)
    {
        Vector2 direction = Vector2.Abs(Geometry.Direction(angle));
        return new((direction * ratio).Length(), (new Vector2(direction.Y, direction.X) * ratio).Length());
    }
}
