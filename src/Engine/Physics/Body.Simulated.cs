using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Contacts;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>Handles the body's counterpart in the solver.</summary>
public sealed partial class Body
{
    /// <summary>The inertia of bodies without colliders, which count as discs with a radius of 10 cm.</summary>
    const float DefaultInertiaPerKg = 0.005f;

    /// <summary>How deep a body can enter another and still be pushed back out on the same side, as a fraction of its width.</summary>
    const float SafePenetration = 0.25f;

    Vector2 _velocityBeforeStep;
    Vector2? _targetPosition;
    float? _targetAngle;
    Body? _parentBody;
    Pose _previousPose, _drawnPose;
    SolverJoint? _axisLock;
    bool _isMassValid, _wasMoved, _isAtRest;
    float _width, _radius;
    long _lastPoseUpdateId;

    internal readonly SolverBody SolverBody = new() { BodyType = BodyType.Dynamic, AngularDamping = 0.05f };

    internal bool IsSimulated => SolverBody.World is not null;

    /// <summary>The object's scale as seen on screen, negative in x if it is mirrored. Shapes in the solver are already scaled and mirrored.</summary>
    internal Vector2 SignedScale { get; private set; } = Vector2.One;

    /// <summary>The inverse of the mass, or 0 if nothing can move the body.</summary>
    internal float InverseMass { get; private set; }

    /// <summary>The inverse of the inertia, or 0 if nothing can rotate the body.</summary>
    internal float InverseInertia { get; private set; }

    /// <summary>Returns how much speed an impulse of 1 N·s in this direction gives to a point.</summary>
    internal float GetInverseMassAt(Vector2 point, Vector2 direction)
    {
        float lever = Vector2.Cross(point - SolverBody.WorldCenter.ToVector(), direction);
        return InverseMass + InverseInertia * lever * lever;
    }

    /// <summary>The velocity at the start of the step, before any collision.</summary>
    public Vector2 VelocityBeforeStep => IsAsleep ? default : _velocityBeforeStep;

    internal void InvalidateMass() => _isMassValid = false;

    /// <summary>
    /// Passes all changes on to the solver: the parent body, scale and mirroring, and the pose if something other than the physics has moved the object.
    /// </summary>
    internal void Sync(Body? parentBody)
    {
        _parentBody = parentBody;
        SignedScale = Simulation.GetSignedScale(Object);
        Pose pose = Pose.Of(Object);
        if (pose.IsNear(_drawnPose))
            return;
        Teleport(pose);
        _drawnPose = pose;
    }

    /// <summary>Restores our mass values. The solver recalculates them from the area whenever a fixture or the body type changes.</summary>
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
        Vector2 shapeCenter = SolverBody.LocalCenter.ToVector(), center = _center * SignedScale ?? shapeCenter;
        float shapeInertia = SolverBody.Inertia / SolverBody.Mass - shapeCenter.LengthSquared();
        float inertia = _inertia ?? Mass * (shapeInertia > 0 ? shapeInertia + Vector2.DistanceSquared(shapeCenter, center) : DefaultInertiaPerKg);
        foreach (Joint joint in Simulation.Joints)
            inertia = MathF.Max(inertia, joint.GetMinInertia(this, center));
        SolverBody.Mass = Mass;
        SolverBody.LocalCenter = center.ToSolver();
        SolverBody.Inertia = inertia + Mass * center.LengthSquared();   // the solver measures inertia around the object's origin, not around the centre of mass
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

    /// <summary>Limits the speed, because the solver's own limit is per substep: the more substeps, the faster it lets bodies move.</summary>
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
    /// Enables continuous collision detection, which keeps fast bodies from passing through thin objects. Because it is slow, only uses it for bodies that
    /// moved far in this substep. Between two dynamic bodies, <see cref="CollidesContinuously"/> must also be set on one of them.
    /// </summary>
    internal void ChooseContinuousCollision(float time)
    {
        if (IsAsleep)
            return;
        bool movedFar = (Velocity.Length() + MathF.Abs(Spin) * _radius) * time > SafePenetration * _width;
        (SolverBody.IsBullet, SolverBody.IgnoreCCD) = (movedFar, !movedFar);
        if (!movedFar || CollidesContinuously || Kinematic)
            return;
        for (ContactEdge? edge = SolverBody.ContactList; edge is not null; edge = edge.Next)
            if (edge.Other.Tag is Body { CollidesContinuously: false, Kinematic: false })
                edge.Contact.Enabled = false;   // only for this substep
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
    /// Moves the object to a pose between the last two steps; a `fraction` of 1 is the latest. Parent bodies go first, because they drag the object along.
    /// `updateId` keeps the parents from being moved twice.
    /// </summary>
    internal void ApplyPose(float fraction, long updateId)
    {
        if (_lastPoseUpdateId == updateId || _isAtRest && IsAsleep && _parentBody is null)
            return;
        _lastPoseUpdateId = updateId;
        _parentBody?.ApplyPose(fraction, updateId);
        Pose currentPose = Pose.Of(SolverBody), pose = Interpolation == Interpolation.None || IsAsleep ? currentPose : Pose.Lerp(_previousPose, currentPose, fraction);
        _wasMoved = _parentBody is { _wasMoved: true } || pose != _drawnPose;
        _isAtRest = IsAsleep && !_wasMoved;
        if (!_wasMoved)
            return;
        _drawnPose = pose;
        Object.SetFromPhysics(pose.Position, Geometry.NormalizeAngle(float.RadiansToDegrees(pose.Angle)));
    }

    private protected override void OnActiveChanged(bool isActive)
    {
        InvalidateMass();
        if (isActive)
            Simulation.Add(this);
        else
            Simulation.Remove(this);
        Simulation.MarkChanged(Object);
    }

    SolverBody SyncedSolverBody { get { Simulation.Sync(); return SolverBody; } }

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

    void Teleport(Pose pose)
    {
        Simulation.Teleport(SolverBody, pose);
        _previousPose = pose;
        if (_axisLock is not null)
            InvalidateMass();
    }

    void MoveToTarget()
    {
        Pose currentPose = Pose.Of(SolverBody);
        Vector2 offset = _targetPosition - currentPose.Position ?? default;
        float rotation = _targetAngle is { } targetAngle ? MathF.IEEERemainder(float.DegreesToRadians(Object.Mirrored ? -targetAngle : targetAngle) - currentPose.Angle, MathF.Tau) : 0;
        if (Kinematic && offset.Length() < SpeedLimit * Clock.Step)
        {
            Velocity = offset / Clock.Step;
            Spin = rotation / Clock.Step;
            return;
        }
        Teleport(new(currentPose.Position + offset, currentPose.Angle + rotation));
        Simulation.MarkChanged(Object);
    }

    /// <summary>
    /// Measures the narrowest part of the body, and the distance of its outermost corner from the centre of mass. A circle's only corner is its centre.
    /// </summary>
    void MeasureExtents()
    {
        (_width, _radius) = (float.MaxValue, 0);
        foreach (Fixture fixture in SolverBody.FixtureList)
        {
            if (fixture.IsSensor)
                continue;
            ShapePiece piece = ((Collider)fixture.Tag).GetPiece(fixture);
            _width = MathF.Min(_width, piece.Width);
            foreach (Vector2 corner in piece.Corners)
                _radius = MathF.Max(_radius, Vector2.Distance(corner, SolverBody.LocalCenter.ToVector()));
        }
    }

    /// <summary>Locks an axis with a joint to the world. Along this axis, the body is then as immovable as the world, but it can still fall asleep.</summary>
    void UpdateAxisLock()
    {
        _axisLock?.World?.Remove(_axisLock);
        SolverVector center = SolverBody.WorldCenter;
        _axisLock = (FreezeX, FreezeY) switch
        {
            (true, true) => new RevoluteJoint(Simulation.Ground, SolverBody, center, useWorldCoordinates: true),
            (true, false) => new WheelJoint(Simulation.Ground, SolverBody, center, new(0, 1), useWorldCoordinates: true),
            (false, true) => new WheelJoint(Simulation.Ground, SolverBody, center, new(1, 0), useWorldCoordinates: true),
            _ => null,
        };
        if (_axisLock is not null)
            Simulation.World.Add(_axisLock);
    }

    Vector2 FindNearestPoint(Vector2 point)
    {
        Vector2 best = SyncedSolverBody.Position.ToVector();
        float minDistance = float.MaxValue;
        foreach (Fixture fixture in SolverBody.FixtureList)
            if (((Collider)fixture.Tag).ClosestPoint(point) is var candidate && Vector2.Distance(candidate, point) is var distance && distance < minDistance)
                (best, minDistance) = (candidate, distance);
        return best;
    }
}
