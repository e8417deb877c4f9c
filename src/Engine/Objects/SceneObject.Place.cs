using System.Numerics;

namespace Engine;

/// <summary>Where it stands. What the world sees is worked out when somebody asks, and kept until it, or one above it, moves.</summary>
public sealed partial class SceneObject
{
    Place _local, _world;
    Matrix3x2 _matrix;
    bool _isSettled;

    /// <summary>The four local values together, to keep and write back.</summary>
    public Place Local
    {
        get { Rect?.Settle(); return _local; }
        set { LocalPosition = value.Position; Put(value with { Position = _local.Position }); }
    }

    /// <summary>Under a canvas it follows from the rectangle, and writing it writes the rectangle's Shift.</summary>
    public Vector2 LocalPosition
    {
        get => Local.Position;
        set
        {
            if (Rect is null)
                Put(value);
            else
                Rect.Shift += value - LocalPosition;
        }
    }

    public float LocalAngle { get => _local.Angle; set => Put(_local with { Angle = value }); }
    public bool Flipped { get => _local.Flipped; set => Put(_local with { Flipped = value }); }
    public Vector2 Scale { get => _local.Scale; set => Put(_local with { Scale = value }); }

    public Vector2 Position { get => Matrix.Translation; set => LocalPosition = Parent?.ToLocal(value) ?? value; }

    /// <summary>Before mirroring: what is mirrored is seen under minus this angle.</summary>
    public float Angle { get => World.Angle; set => LocalAngle += _local.Turns * (value - Angle); }
    public bool Mirrored => World.Flipped;
    public Vector2 WorldScale => World.Scale;

    /// <summary>The angle as it looks on the screen.</summary>
    public float SeenAngle => Mirrored ? -Angle : Angle;
    public Vector2 Right => Mirrored ? -Geometry.Direction(-Angle) : Geometry.Direction(Angle);
    public Vector2 Up => Geometry.Direction(SeenAngle + 90);

    public Vector2 ToWorld(Vector2 point) => Vector2.Transform(point, Matrix);

    /// <summary>What is scaled to nothing has only one point.</summary>
    public Vector2 ToLocal(Vector2 point) => Matrix3x2.Invert(Matrix, out Matrix3x2 back) ? Vector2.Transform(point, back) : default;

    /// <summary>Degrees as seen on the screen.</summary>
    public void TurnAround(Vector2 point, float degrees)
    {
        Position = point + Geometry.Rotate(Position - point, degrees);
        Angle += Mirrored ? -degrees : degrees;
    }

    /// <summary>Takes its own points to the world.</summary>
    internal Matrix3x2 Matrix { get { Settle(); return _matrix; } }

    /// <summary>For the layout: the rectangle has moved it.</summary>
    internal void Put(Vector2 position) => Put(_local with { Position = position });

    /// <summary>Set by physics where bodies or colliders live on or below: it is told of every new place, layer or parent.</summary>
    internal bool HasPhysics;

    /// <summary>For physics, which need not be told: its body has gone there.</summary>
    internal void Follow(Vector2 position, float seenAngle)
    {
        float turned = (Mirrored ? -seenAngle : seenAngle) - Angle;
        _local = _local with { Position = Parent?.ToLocal(position) ?? position, Angle = _local.Angle + _local.Turns * turned };
        Unsettle();
    }

    Place World
    {
        get { Settle(); return _world; }
        set => Local = Parent is null ? value : Parent.World.Hold(value) with { Position = Parent.ToLocal(value.Position) };
    }

    void Put(Place local)
    {
        _local = local;
        Unsettle();
        TellPhysics();
    }

    void TellPhysics()
    {
        if (HasPhysics)
            Simulation.Note(this);
    }

    /// <summary>Below one who is unsettled nobody is settled, so the way down ends early.</summary>
    void Unsettle()
    {
        if (!_isSettled)
            return;
        _isSettled = false;
        foreach (SceneObject child in _children)
            child.Unsettle();
    }

    void Settle()
    {
        Rect?.Settle();
        if (_isSettled)
            return;
        Parent?.Settle();
        _matrix = Parent is null ? _local.Matrix : _local.Matrix * Parent._matrix;
        _world = (Parent is null ? _local.Upright : Parent._world.Carry(_local.Upright)) with { Position = _matrix.Translation };
        _isSettled = true;
    }
}
