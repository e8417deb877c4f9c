using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor.Tools;

/// <summary>Objects on their way: all is worked out from how they stood at the beginning, so nothing adds up.</summary>
public class TransformDrag
{
    const float SmallestSize = 0.05f;

    readonly (MapObject Object, TransformData Start)[] _objects;
    readonly RotatedBounds2D _bounds;

    /// <summary>What the magnet sets on the ground, or pulls to round places.</summary>
    readonly Footing _footing;

    /// <param name="grabbed">The one under the pointer: the others keep their distance to it.</param>
    public TransformDrag(IEnumerable<MapObject> objects, RotatedBounds2D bounds, MapObject grabbed)
    {
        _objects = [.. objects.Select(static o => (o, Stand(o)))];
        _bounds = Frame = bounds;
        _footing = new(grabbed);
    }

    /// <summary>Around all of them, as they are now.</summary>
    public RotatedBounds2D Frame { get; private set; }

    /// <summary>What it turns around.</summary>
    public Vector2 Center => _bounds.center;

    public bool IsMoved => Array.Exists(_objects, static o => o.Object.Object.Position != o.Start.position || o.Object.Object.Angle != o.Start.rotation || o.Object.Object.Scale != o.Start.scale);

    public void Move(Vector2 by)
    {
        Vector2 corner = _footing.Corner + by, to = Magnet.Place(corner);
        if (Magnet.IsOn && _footing.GroundNear(corner with { X = to.X }, o => !Array.Exists(_objects, own => own.Object == o)) is { } ground)
            to.Y = ground;
        MoveFreely(to - _footing.Corner);
    }

    public void MoveFreely(Vector2 by)
    {
        foreach ((MapObject o, TransformData start) in _objects)
            o.Object.Position = start.position + by;
        Frame = new(_bounds.center + by, _bounds.size, _bounds.rotation);
    }

    /// <summary>Around the middle of all, in degrees.</summary>
    public void Rotate(float by)
    {
        by = Magnet.Angle(_bounds.rotation + by) - _bounds.rotation;
        foreach ((MapObject o, TransformData start) in _objects)
        {
            start.Apply(o.Object);
            o.Object.RotateAround(_bounds.center, by);
        }
        Frame = new(_bounds.center, _bounds.size, _bounds.rotation + by);
    }

    /// <summary>A side or corner is pulled so far; the opposite one stays.</summary>
    /// <param name="axis">From the middle to what is pulled, in the frame's own directions: −1, 0 or 1 each.</param>
    public void Scale(Vector2 axis, Vector2 by)
    {
        Vector2 size = _bounds.size, pulled = Geometry.Rotate(by, -_bounds.rotation), edge = _bounds.center + axis * size / 2;
        Vector2 next = _bounds.rotation == 0 ? size + (Magnet.Place(edge + pulled) - edge) * axis : Magnet.Place(size + pulled * axis);
        next = Vector2.Max(new(axis.X == 0 ? size.X : next.X, axis.Y == 0 ? size.Y : next.Y), new(SmallestSize));
        Vector2 ratio = new(size.X > 0 ? next.X / size.X : 1, size.Y > 0 ? next.Y / size.Y : 1);
        Vector2 center = _bounds.center + Geometry.Rotate(axis * (next - size) / 2, _bounds.rotation);
        foreach ((MapObject o, TransformData start) in _objects)
        {
            Vector2 own = Geometry.Rotate(start.position - _bounds.center, -_bounds.rotation) * ratio;
            o.Object.Position = center + Geometry.Rotate(own, _bounds.rotation);
            o.Object.Scale = MapObject.SafeScale(start.scale * Seen(ratio, (start.flipped ? -start.rotation : start.rotation) - _bounds.rotation));
        }
        Frame = new(center, next, _bounds.rotation);
    }

    public void TakeBack()
    {
        Frame = _bounds;
        foreach ((MapObject o, TransformData start) in _objects)
            start.Apply(o.Object);
    }

    public EditCmd_Transform ToCommand() => new([.. _objects.Select(static o => new EditCmd_Transform.Entry(o.Object.Id, o.Start, Stand(o.Object)))]);

    static TransformData Stand(MapObject o)
    {
        Tween.Complete(o.Object);
        return o.Object.GetData(TransformData.Space.Global);
    }

    /// <summary>What a ratio of the frame is to an object that lies so many degrees askew in it.</summary>
    static Vector2 Seen(Vector2 ratio, float angle)
    {
        Vector2 along = Vector2.Abs(Geometry.Direction(angle));
        return new((along * ratio).Length(), (new Vector2(along.Y, along.X) * ratio).Length());
    }
}
