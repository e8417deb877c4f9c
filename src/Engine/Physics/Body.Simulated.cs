using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Contacts;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>The side that the simulation sees.</summary>
public sealed partial class Body
{
    /// <summary>Inertia for each kilogram of a body without colliders: that of a disc of 10 cm.</summary>
    const float BareInertia = 0.005f;

    /// <summary>The share of its width by which a body may sink into another and is still pushed out on the side that it came from.</summary>
    const float SafeDepth = 0.25f;

    Vector2 _velocityBefore;
    Vector2? _goal;
    float? _goalAngle;
    Body? _above;
    Pose _before, _shown;
    FlatJoint? _rail;
    bool _isWeighed, _wasMoved, _isAtRest;
    float _width, _reach;
    long _lastShow;

    internal readonly FlatBody Flat = new() { BodyType = BodyType.Dynamic, AngularDamping = 0.05f };

    internal bool IsSimulated => Flat.World is not null;

    /// <summary>The scale of its object as seen: what the solver has is already scaled and mirrored.</summary>
    internal Vector2 Form { get; private set; } = Vector2.One;

    /// <summary>0 for what nothing moves or turns.</summary>
    internal float InverseMass { get; private set; }
    internal float InverseInertia { get; private set; }

    /// <summary>The speed that a blow of 1 N·s along a direction gives to a point.</summary>
    internal float YieldAt(Vector2 point, Vector2 direction)
    {
        float lever = Vector2.Cross(point - Flat.WorldCenter.ToVector(), direction);
        return InverseMass + InverseInertia * lever * lever;
    }

    /// <summary>When the step began, before anything was hit.</summary>
    public Vector2 VelocityBefore => IsAsleep ? default : _velocityBefore;

    /// <summary>To be weighed again before anybody asks.</summary>
    internal void Unweigh() => _isWeighed = false;

    /// <summary>Takes over whatever has changed: the body it hangs below, scale and mirroring, and the place if somebody else has moved its object.</summary>
    internal void Settle(Body? above)
    {
        _above = above;
        Form = Simulation.FormOf(Object);
        Pose place = Pose.Of(Object);
        if (place.IsNear(_shown))
            return;
        Put(place);
        _shown = place;
    }

    /// <summary>The solver weighs by area, and forgets what it was told whenever a fixture or the kind of the body changes.</summary>
    internal void Weigh()
    {
        if (_isWeighed)
            return;
        _isWeighed = true;
        (InverseMass, InverseInertia) = (0, 0);
        Flat.ResetMassData();
        if (!Kinematic)
            Load();
        Measure();
    }

    void Load()
    {
        Vector2 middle = Flat.LocalCenter.ToVector(), center = _center * Form ?? middle;
        float found = Flat.Inertia / Flat.Mass - middle.LengthSquared();
        float inertia = _inertia ?? Mass * (found > 0 ? found + Vector2.DistanceSquared(middle, center) : BareInertia);
        foreach (Joint joint in Simulation.Joints)
            inertia = MathF.Max(inertia, joint.LeastInertia(this, center));
        Flat.Mass = Mass;
        Flat.LocalCenter = center.ToFlat();
        Flat.Inertia = inertia + Mass * center.LengthSquared();   // the solver counts it around the object's own middle
        (InverseMass, InverseInertia) = (1 / Mass, FreezeTurn ? 0 : 1 / inertia);
        LayRail();
    }

    internal void BeforeStep()
    {
        _before = Pose.Of(Flat);
        if (_goal is not null || _goalAngle is not null)
            Travel();
        Limit();
        _velocityBefore = Velocity;
    }

    /// <summary>The solver's own limit allows the more, the finer the step is divided.</summary>
    internal void Limit()
    {
        if (IsAsleep || Rescue.TakeBack(Flat) || Kinematic)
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
    internal void ChooseSwept(float time)
    {
        if (IsAsleep)
            return;
        bool wentFar = (Velocity.Length() + MathF.Abs(Spin) * _reach) * time > SafeDepth * _width;
        (Flat.IsBullet, Flat.IgnoreCCD) = (wentFar, !wentFar);
        if (!wentFar || Fast || Kinematic)
            return;
        for (ContactEdge? edge = Flat.ContactList; edge is not null; edge = edge.Next)
            if (edge.Other.Tag is Body { Fast: false, Kinematic: false })
                edge.Contact.Enabled = false;   // until the next substep
    }

    internal void AfterStep()
    {
        if (_goal is null && _goalAngle is null)
            return;
        (_goal, _goalAngle) = (null, null);
        if (Kinematic)
            Stop();
    }

    /// <summary>
    /// Brings its object to where it is between the last two steps; a share of 1 is the end of the last. A body below another comes after it and isn't
    /// dragged along. 'show' counts these rounds.
    /// </summary>
    internal void Show(float share, long show)
    {
        if (_lastShow == show || _isAtRest && IsAsleep && _above is null)
            return;
        _lastShow = show;
        _above?.Show(share, show);
        Pose now = Pose.Of(Flat), pose = Smoothing == Interpolation.None || IsAsleep ? now : Pose.Between(_before, now, share);
        _wasMoved = _above is { _wasMoved: true } || pose != _shown;
        _isAtRest = IsAsleep && !_wasMoved;
        if (!_wasMoved)
            return;
        _shown = pose;
        Object.Follow(pose.At, Geometry.Turn(float.RadiansToDegrees(pose.Turn)));
    }

    private protected override void OnSwitched(bool on)
    {
        Unweigh();
        if (on)
            Simulation.Add(this);
        else
            Simulation.Remove(this);
        Simulation.Note(Object);
    }

    FlatBody Settled { get { Simulation.Settle(); return Flat; } }

    void Reweigh()
    {
        Unweigh();
        if (IsSimulated)
            Simulation.Note(Object);
    }

    void FilterAgain()
    {
        foreach (Fixture fixture in Flat.FixtureList)
            ((Collider)fixture.Tag).FilterAgain();
    }

    void Stop()
    {
        Velocity = default;
        Spin = 0;
    }

    void Put(Pose place)
    {
        Simulation.Put(Flat, place);
        _before = place;
        if (_rail is not null)
            Unweigh();
    }

    void Travel()
    {
        Pose now = Pose.Of(Flat);
        Vector2 way = _goal - now.At ?? default;
        float turn = _goalAngle is { } goal ? MathF.IEEERemainder(float.DegreesToRadians(Object.Mirrored ? -goal : goal) - now.Turn, MathF.Tau) : 0;
        if (Kinematic && way.Length() < SpeedLimit * Clock.Step)
        {
            Velocity = way / Clock.Step;
            Spin = turn / Clock.Step;
            return;
        }
        Put(new(now.At + way, now.Turn + turn));
        Simulation.Note(Object);
    }

    /// <summary>Its narrowest part, and how far from its centre something moves when it turns: round ends don't, nor does a wheel.</summary>
    void Measure()
    {
        (_width, _reach) = (float.MaxValue, 0);
        foreach (Fixture fixture in Flat.FixtureList)
        {
            if (fixture.IsSensor)
                continue;
            Piece piece = ((Collider)fixture.Tag).PieceOf(fixture);
            _width = MathF.Min(_width, piece.Width);
            foreach (Vector2 corner in piece.Corners)
                _reach = MathF.Max(_reach, Vector2.Distance(corner, Flat.LocalCenter.ToVector()));
        }
    }

    /// <summary>A frozen axis is a rail in the world: what pushes against it meets the world's mass, and the body still falls asleep.</summary>
    void LayRail()
    {
        _rail?.World?.Remove(_rail);
        FlatVector at = Flat.WorldCenter;
        _rail = (FreezeX, FreezeY) switch
        {
            (true, true) => new RevoluteJoint(Simulation.Ground, Flat, at, useWorldCoordinates: true),
            (true, false) => new WheelJoint(Simulation.Ground, Flat, at, new(0, 1), useWorldCoordinates: true),
            (false, true) => new WheelJoint(Simulation.Ground, Flat, at, new(1, 0), useWorldCoordinates: true),
            _ => null,
        };
        if (_rail is not null)
            Simulation.World.Add(_rail);
    }

    Vector2 Nearest(Vector2 point)
    {
        Vector2 best = Settled.Position.ToVector();
        float least = float.MaxValue;
        foreach (Fixture fixture in Flat.FixtureList)
            if (((Collider)fixture.Tag).Nearest(point) is var near && Vector2.Distance(near, point) is var distance && distance < least)
                (best, least) = (near, distance);
        return best;
    }
}
