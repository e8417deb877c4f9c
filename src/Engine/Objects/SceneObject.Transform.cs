using System.Numerics;

namespace Engine;

/// <summary>Handles the transform. World values are computed on demand and cached until the object or one of its ancestors moves.</summary>
public sealed partial class SceneObject
{
    Transform2D _local, _world;
    Matrix3x2 _matrix;
    bool _isWorldValid;

    /// <summary>All local values together, e.g. to save and restore them.</summary>
    public Transform2D LocalTransform
    {
        get { Rect?.UpdateLayout(); return _local; }
        set { LocalPosition = value.Position; SetLocal(value with { Position = _local.Position }); }
    }

    /// <summary>The position relative to the parent. On a canvas, the layout determines it, and setting it changes the <see cref="UiRect.Shift"/>.</summary>
    public Vector2 LocalPosition
    {
        get => LocalTransform.Position;
        set
        {
            if (Rect is null)
                SetLocal(value);
            else
                Rect.Shift += value - LocalPosition;
        }
    }

    public float LocalAngle { get => _local.Angle; set => SetLocal(_local with { Angle = value }); }
    public bool Flipped { get => _local.Flipped; set => SetLocal(_local with { Flipped = value }); }
    public Vector2 Scale { get => _local.Scale; set => SetLocal(_local with { Scale = value }); }

    public Vector2 Position { get => Matrix.Translation; set => LocalPosition = Parent?.ToLocal(value) ?? value; }

    /// <summary>The world angle before mirroring. A mirrored object appears rotated the other way: see <see cref="ScreenAngle"/>.</summary>
    public float Angle { get => WorldTransform.Angle; set => LocalAngle += _local.AngleSign * (value - Angle); }
    public bool Mirrored => WorldTransform.Flipped;
    public Vector2 WorldScale => WorldTransform.Scale;

    /// <summary>The angle as it appears on screen.</summary>
    public float ScreenAngle => Mirrored ? -Angle : Angle;
    public Vector2 Right => Mirrored ? -Geometry.Direction(-Angle) : Geometry.Direction(Angle);
    public Vector2 Up => Geometry.Direction(ScreenAngle + 90);

    public Vector2 ToWorld(Vector2 point) => Vector2.Transform(point, Matrix);

    /// <summary>Converts a world position to local space. Returns zero if the object's scale is 0.</summary>
    public Vector2 ToLocal(Vector2 point) => Matrix3x2.Invert(Matrix, out Matrix3x2 toLocal) ? Vector2.Transform(point, toLocal) : default;

    /// <summary>Rotates the object around a world position, by an angle as seen on screen.</summary>
    public void RotateAround(Vector2 point, float degrees)
    {
        Position = point + Geometry.Rotate(Position - point, degrees);
        Angle += Mirrored ? -degrees : degrees;
    }

    /// <summary>The matrix that transforms local points to world space.</summary>
    internal Matrix3x2 Matrix { get { UpdateWorld(); return _matrix; } }

    /// <summary>Sets the local position without involving the layout.</summary>
    internal void SetLocal(Vector2 position) => SetLocal(_local with { Position = position });

    /// <summary>
    /// Whether the physics has to know when the object moves or changes its layer or parent, because there is a body or collider on or below it.
    /// </summary>
    internal bool HasPhysics;

    /// <summary>Applies the pose of the object's body without reporting the change back to the physics.</summary>
    internal void SetFromPhysics(Vector2 position, float screenAngle)
    {
        float rotation = (Mirrored ? -screenAngle : screenAngle) - Angle;
        _local = _local with { Position = Parent?.ToLocal(position) ?? position, Angle = _local.Angle + _local.AngleSign * rotation };
        InvalidateWorld();
    }

    Transform2D WorldTransform
    {
        get { UpdateWorld(); return _world; }
        set => LocalTransform = Parent is null ? value : Parent.WorldTransform.ToLocal(value) with { Position = Parent.ToLocal(value.Position) };
    }

    void SetLocal(Transform2D local)
    {
        _local = local;
        InvalidateWorld();
        NotifyPhysics();
    }

    void NotifyPhysics()
    {
        if (HasPhysics)
            Simulation.MarkChanged(this);
    }

    /// <summary>Marks the cached world values as outdated. Stops if they already are, because then the same is true of all descendants.</summary>
    void InvalidateWorld()
    {
        if (!_isWorldValid)
            return;
        _isWorldValid = false;
        foreach (SceneObject child in _children)
            child.InvalidateWorld();
    }

    void UpdateWorld()
    {
        Rect?.UpdateLayout();
        if (_isWorldValid)
            return;
        Parent?.UpdateWorld();
        _matrix = Parent is null ? _local.Matrix : _local.Matrix * Parent._matrix;
        _world = (Parent is null ? _local.WithPositiveScale : Parent._world.ToWorld(_local.WithPositiveScale)) with { Position = _matrix.Translation };
        _isWorldValid = true;
    }
}
