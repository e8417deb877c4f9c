using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor.Tools;

/// <summary>Objects on their way: all is worked out from how they stood at the beginning, so nothing adds up.</summary>
public class TransformDrag
{
    const float MinSize = 0.05f;

    readonly (MapObject Object, TransformData Start)[] _objects;
    readonly RotatedBounds2D _bounds;

    /// <summary>What the magnet sets on the ground, or pulls to round places.</summary>
    readonly GroundSnapper _groundSnapper;

    /// <param name="grabbed">The one under the pointer: the others keep their distance to it.</param>
    public TransformDrag(IEnumerable<MapObject> objects, RotatedBounds2D bounds, MapObject grabbed)
    {
        _objects = [.. objects.Select(static o => (o, GetTransform(o)))];
        _bounds = Frame = bounds;
        _groundSnapper = new(grabbed);
    }

    /// <summary>Around all of them, as they are now.</summary>
    public RotatedBounds2D Frame { get; private set; }

    /// <summary>What it turns around.</summary>
    public Vector2 Center => _bounds.center;

    public bool HasMoved => Array.Exists(_objects, static o => o.Object.Object.Position != o.Start.position || o.Object.Object.Angle != o.Start.rotation || o.Object.Object.Scale != o.Start.scale);

    public void Move(Vector2 offset)
    {
        Vector2 corner = _groundSnapper.Corner + offset, to = Magnet.SnapPosition(corner);
        if (Magnet.IsOn && _groundSnapper.FindGroundHeight(corner with { X = to.X }, o => !Array.Exists(_objects, localPosition => localPosition.Object == o)) is { } ground)
            to.Y = ground;
        MoveFreely(to - _groundSnapper.Corner);
    }

    public void MoveFreely(Vector2 offset)
    {
        foreach ((MapObject o, TransformData start) in _objects)
            o.Object.Position = start.position + offset;
        Frame = new(_bounds.center + offset, _bounds.size, _bounds.rotation);
    }

    /// <summary>Around the middle of all, in degrees.</summary>
    public void Rotate(float angle)
    {
        angle = Magnet.SnapAngle(_bounds.rotation + angle) - _bounds.rotation;
        foreach ((MapObject o, TransformData start) in _objects)
        {
            start.Apply(o.Object);
            o.Object.RotateAround(_bounds.center, angle);
        }
        Frame = new(_bounds.center, _bounds.size, _bounds.rotation + angle);
    }

    /// <summary>A side or corner is pulled so far; the opposite one stays.</summary>
    /// <param name="axis">From the middle to what is pulled, in the frame's own directions: −1, 0 or 1 each.</param>
    public void Scale(Vector2 axis, Vector2 offset)
    {
        Vector2 size = _bounds.size, pulled = Geometry.Rotate(offset, -_bounds.rotation), edge = _bounds.center + axis * size / 2;
        Vector2 next = _bounds.rotation == 0 ? size + (Magnet.SnapPosition(edge + pulled) - edge) * axis : Magnet.SnapPosition(size + pulled * axis);
        next = Vector2.Max(new(axis.X == 0 ? size.X : next.X, axis.Y == 0 ? size.Y : next.Y), new(MinSize));
        Vector2 ratio = new(size.X > 0 ? next.X / size.X : 1, size.Y > 0 ? next.Y / size.Y : 1);
        Vector2 center = _bounds.center + Geometry.Rotate(axis * (next - size) / 2, _bounds.rotation);
        foreach ((MapObject o, TransformData start) in _objects)
        {
            Vector2 localPosition = Geometry.Rotate(start.position - _bounds.center, -_bounds.rotation) * ratio;
            o.Object.Position = center + Geometry.Rotate(localPosition, _bounds.rotation);
            o.Object.Scale = MapObject.ClampScale(start.scale * ToObjectRatio(ratio, (start.flipped ? -start.rotation : start.rotation) - _bounds.rotation));
        }
        Frame = new(center, next, _bounds.rotation);
    }

    public void Revert()
    {
        Frame = _bounds;
        foreach ((MapObject o, TransformData start) in _objects)
            start.Apply(o.Object);
    }

    public EditCmd_Transform ToCommand() => new([.. _objects.Select(static o => new EditCmd_Transform.Entry(o.Object.Id, o.Start, GetTransform(o.Object)))]);

    static TransformData GetTransform(MapObject o)
    {
        Tween.Complete(o.Object);
        return o.Object.GetData(TransformData.Space.Global);
    }

    /// <summary>What a ratio of the frame is to an object that lies so many degrees askew in it.</summary>
    static Vector2 ToObjectRatio(Vector2 ratio, float angle)
    {
        Vector2 along = Vector2.Abs(Geometry.Direction(angle));
        return new((along * ratio).Length(), (new Vector2(along.Y, along.X) * ratio).Length());
    }
}
