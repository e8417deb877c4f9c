using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Contacts;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>The side that the simulation sees.</summary>
public sealed partial class Body
{
    /// <summary>Inertia for each kilogram of a body without colliders: that of a disc of 10 cm.</summary>
    const float DefaultInertiaPerKg = 0.005f;

    /// <summary>The share of its width by which a body may sink into another and is still pushed out on the side that it came from.</summary>
    const float SafePenetration = 0.25f;

    Vector2 _velocityBeforeStep;
    Vector2? _targetPosition;
    float? _targetAngle;
    Body? _parentBody;
    Pose _previousPose, _drawnPose;
    SolverJoint? _axisLock;
    bool _isMassValid, _wasMoved, _isAtRest;
    float _width, _radius;
    long _lastRound;

    internal readonly SolverBody SolverBody = new() { BodyType = BodyType.Dynamic, AngularDamping = 0.05f };

    internal bool IsSimulated => SolverBody.World is not null;

    /// <summary>The scale of its object as seen: what the solver has is already scaled and mirrored.</summary>
    internal Vector2 SignedScale { get; private set; } = Vector2.One;

    /// <summary>0 for what nothing moves or turns.</summary>
    internal float InverseMass { get; private set; }
    internal float InverseInertia { get; private set; }

    /// <summary>The speed that a blow of 1 N·s along a direction gives to a point.</summary>
    internal float InverseEffectiveMassAt(Vector2 point, Vector2 direction)
    {
        float lever = Vector2.Cross(point - SolverBody.WorldCenter.ToVector(), direction);
        return InverseMass + InverseInertia * lever * lever;
    }

    /// <summary>When the step began, before anything was hit.</summary>
    public Vector2 VelocityBeforeStep => IsAsleep ? default : _velocityBeforeStep;

    /// <summary>To be weighed again before anybody asks.</summary>
    internal void InvalidateMass() => _isMassValid = false;

    /// <summary>Takes over whatever has changed: the body it hangs below, scale and mirroring, and the place if somebody else has moved its object.</summary>
    internal void Sync(Body? parentBody)
    {
        _parentBody = parentBody;
        SignedScale = Simulation.SignedScaleOf(Object);
        Pose place = Pose.Of(Object);
        if (place.IsNear(_drawnPose))
            return;
        Teleport(place);
        _drawnPose = place;
    }

    /// <summary>The solver weighs by area, and forgets what it was told whenever a fixture or the kind of the body changes.</summary>
    internal void UpdateMass()
    {
        if (_isMassValid)
            return;
        _isMassValid = true;
        (InverseMass, InverseInertia) = (0, 0);
        SolverBody.ResetMassData();
        if (!Kinematic)
            SetMassData();
        MeasureExtents();
    }

    void SetMassData()
    {
        Vector2 middle = SolverBody.LocalCenter.ToVector(), center = _center * SignedScale ?? middle;
        float found = SolverBody.Inertia / SolverBody.Mass - middle.LengthSquared();
        float inertia = _inertia ?? Mass * (found > 0 ? found + Vector2.DistanceSquared(middle, center) : DefaultInertiaPerKg);
        foreach (Joint joint in Simulation.Joints)
            inertia = MathF.Max(inertia, joint.MinInertia(this, center));
        SolverBody.Mass = Mass;
        SolverBody.LocalCenter = center.ToSolver();
        SolverBody.Inertia = inertia + Mass * center.LengthSquared();   // the solver counts it around the object's own middle
        (InverseMass, InverseInertia) = (1 / Mass, FreezeTurn ? 0 : 1 / inertia);
        UpdateAxisLock();
    }

    internal void BeforeStep()
    {
        _previousPose = Pose.Of(SolverBody);
        if (_targetPosition is not null || _targetAngle is not null)
            MoveToTarget();
        ClampSpeed();
        _velocityBeforeStep = Velocity;
    }

    /// <summary>The solver's own limit allows the more, the finer the step is divided.</summary>
    internal void ClampSpeed()
    {
        if (IsAsleep || DivergenceGuard.Restore(SolverBody) || Kinematic)
            return;
        float speed = Velocity.Length();
        if (speed > MaxSpeed)
            Velocity *= MaxSpeed / speed;
        if (MathF.Abs(Spin) > MaxSpin)
            Spin = MathF.CopySign(MaxSpin, Spin);
    }

    /// <summary>
    /// The solver's sweep keeps a body from passing through what is thin, but costs time and memory for all that touch: it is left to those who went
    /// far enough in this substep, and among those who give way to each other only to the fast.
    /// </summary>
    internal void ChooseContinuousCollision(float time)
    {
        if (IsAsleep)
            return;
        bool wentFar = (Velocity.Length() + MathF.Abs(Spin) * _radius) * time > SafePenetration * _width;
        (SolverBody.IsBullet, SolverBody.IgnoreCCD) = (wentFar, !wentFar);
        if (!wentFar || CollidesContinuously || Kinematic)
            return;
        for (ContactEdge? edge = SolverBody.ContactList; edge is not null; edge = edge.Next)
            if (edge.Other.Tag is Body { CollidesContinuously: false, Kinematic: false })
                edge.Contact.Enabled = false;   // until the next substep
    }

    internal void AfterStep()
    {
        if (_targetPosition is null && _targetAngle is null)
            return;
        (_targetPosition, _targetAngle) = (null, null);
        if (Kinematic)
            Stop();
    }

    /// <summary>
    /// Brings its object to where it is between the last two steps; a share of 1 is the end of the last. A body below another comes after it and isn't
    /// dragged along. 'show' counts these rounds.
    /// </summary>
    internal void ApplyPose(float fraction, long round)
    {
        if (_lastRound == round || _isAtRest && IsAsleep && _parentBody is null)
            return;
        _lastRound = round;
        _parentBody?.ApplyPose(fraction, round);
        Pose now = Pose.Of(SolverBody), pose = Smoothing == Interpolation.None || IsAsleep ? now : Pose.Lerp(_previousPose, now, fraction);
        _wasMoved = _parentBody is { _wasMoved: true } || pose != _drawnPose;
        _isAtRest = IsAsleep && !_wasMoved;
        if (!_wasMoved)
            return;
        _drawnPose = pose;
        Object.SetFromPhysics(pose.Position, Geometry.NormalizeAngle(float.RadiansToDegrees(pose.Angle)));
    }

    private protected override void OnActiveChanged(bool on)
    {
        InvalidateMass();
        if (on)
            Simulation.Add(this);
        else
            Simulation.Remove(this);
        Simulation.MarkChanged(Object);
    }

    SolverBody Synced { get { Simulation.Sync(); return SolverBody; } }

    void MassChanged()
    {
        InvalidateMass();
        if (IsSimulated)
            Simulation.MarkChanged(Object);
    }

    void Refilter()
    {
        foreach (Fixture fixture in SolverBody.FixtureList)
            ((Collider)fixture.Tag).Refilter();
    }

    void Stop()
    {
        Velocity = default;
        Spin = 0;
    }

    void Teleport(Pose place)
    {
        Simulation.Teleport(SolverBody, place);
        _previousPose = place;
        if (_axisLock is not null)
            InvalidateMass();
    }

    void MoveToTarget()
    {
        Pose now = Pose.Of(SolverBody);
        Vector2 way = _targetPosition - now.Position ?? default;
        float turn = _targetAngle is { } goal ? MathF.IEEERemainder(float.DegreesToRadians(Object.Mirrored ? -goal : goal) - now.Angle, MathF.Tau) : 0;
        if (Kinematic && way.Length() < SpeedLimit * Clock.Step)
        {
            Velocity = way / Clock.Step;
            Spin = turn / Clock.Step;
            return;
        }
        Teleport(new(now.Position + way, now.Angle + turn));
        Simulation.MarkChanged(Object);
    }

    /// <summary>Its narrowest part, and how far from its centre something moves when it turns: round ends don't, nor does a wheel.</summary>
    void MeasureExtents()
    {
        (_width, _radius) = (float.MaxValue, 0);
        foreach (Fixture fixture in SolverBody.FixtureList)
        {
            if (fixture.IsSensor)
                continue;
            Piece piece = ((Collider)fixture.Tag).PieceOf(fixture);
            _width = MathF.Min(_width, piece.Width);
            foreach (Vector2 corner in piece.Corners)
                _radius = MathF.Max(_radius, Vector2.Distance(corner, SolverBody.LocalCenter.ToVector()));
        }
    }

    /// <summary>A frozen axis is a rail in the world: what pushes against it meets the world's mass, and the body still falls asleep.</summary>
    void UpdateAxisLock()
    {
        _axisLock?.World?.Remove(_axisLock);
        SolverVector at = SolverBody.WorldCenter;
        _axisLock = (FreezeX, FreezeY) switch
        {
            (true, true) => new RevoluteJoint(Simulation.Ground, SolverBody, at, useWorldCoordinates: true),
            (true, false) => new WheelJoint(Simulation.Ground, SolverBody, at, new(0, 1), useWorldCoordinates: true),
            (false, true) => new WheelJoint(Simulation.Ground, SolverBody, at, new(1, 0), useWorldCoordinates: true),
            _ => null,
        };
        if (_axisLock is not null)
            Simulation.World.Add(_axisLock);
    }

    Vector2 Nearest(Vector2 point)
    {
        Vector2 best = Synced.Position.ToVector();
        float least = float.MaxValue;
        foreach (Fixture fixture in SolverBody.FixtureList)
            if (((Collider)fixture.Tag).Nearest(point) is var near && Vector2.Distance(near, point) is var distance && distance < least)
                (best, least) = (near, distance);
        return best;
    }
}
