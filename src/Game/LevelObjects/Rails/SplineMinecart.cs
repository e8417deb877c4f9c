using Korvo.Physics;
using Mirevale.Core.Numbers;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Rails;

/// <summary>A cart that rolls freely until it finds rails below it. Then it follows them to their end, and flies on as fast as it came.</summary>
public class SplineMinecart : Component
{
    /// <summary>In real seconds: from one look for rails to the next, and after it has left some.</summary>
    const double SearchEvery = 0.1, RestAfterRails = 0.25;

    /// <summary>So near to its place on the rails it stands on them.</summary>
    const float Near = 0.5f;

    /// <summary>How fast it turns to the rails, in degrees a second; and how fast its sound fades.</summary>
    const float TurnSpeed = 360, Fading = 2;

    readonly MRaycastHit[] _hits = new MRaycastHit[4];

    public Body Rb;
    public LayerSet RailsMask = Layers.Set("rails");

    /// <summary>How far below its middle it looks for rails, and how far around there.</summary>
    public float RailsDetectionDistance = 0.3f, RailsDetectionRadius = 0.4f;

    /// <summary>Half the distance of its wheels, and how deep they lie below its middle.</summary>
    public Vector2 WheelOffset;

    /// <summary>Along the rails, towards their end.</summary>
    public float RailsAcceleration;
    public AudioSource AudioSource;

    /// <summary>At this speed it is as loud as it gets.</summary>
    public float AudioVolumeVelocity = 12;

    SplineComponent _spline;
    float _place, _fullVolume;
    double _nextSearch;

    /// <summary>On the rails.</summary>
    Vector2 _velocity;

    public MReactiveProperty<State> CurrentState { get; } = new(State.None);

    public enum State
    {
        None = 0,

        /// <summary>It glides on to them.</summary>
        LerpToRails = 1,
        OnRails = 2,
    }

    Vector2 Tangent => Geometry.Unit(_spline.GetVelocity(_place));
    Vector2 RailPosition => _spline.GetPoint(_place) + Geometry.Rotate(Tangent, 90) * WheelOffset.Y;

    float RailAngle
    {
        get
        {
            float half = WheelOffset.X / _spline.GetLength();
            return Geometry.AngleOf(_spline.GetPoint(_place + half) - _spline.GetPoint(_place - half));
        }
    }

    protected override void OnCreated()
    {
        (_fullVolume, AudioSource.Volume, AudioSource.Loop) = (AudioSource.Volume, 0, true);
        AudioSource.Play();
        this.Listen<OnInGameRestartEvent>(_ => CurrentState.Value = State.None);
    }

    protected override void OnFixedStep()
    {
        if (CurrentState.Value == State.None)
            LookForRails();
        else
            Ride();
    }

    void LookForRails()
    {
        AudioSource.Volume = Math.Max(0, AudioSource.Volume - Fading * (float)Clock.Step);
        if (Rb.Kinematic || Clock.RealNow < _nextSearch)
            return;
        _nextSearch = Clock.RealNow + SearchEvery;
        if (!Find(new(0, -RailsDetectionDistance)) && !Find(WheelOffset with { Y = -WheelOffset.Y }))
            Find(-WheelOffset);
    }

    /// <summary>Around a point of its own.</summary>
    bool Find(Vector2 point)
    {
        Vector2 at = Object.ToWorld(point);
        MRaycastHit nearest = default;
        foreach (MRaycastHit hit in _hits.AsSpan(0, MPhysics.OverlapSphere(at, RailsDetectionRadius, RailsMask, _hits)))
            if (nearest.Body == null || hit.Distance < nearest.Distance)
                nearest = hit;
        if (nearest.Body is not MPoint { Parent: { } owner } rail || owner.Get<MSpline>() is not { } rails)
            return false;
        _spline = rails.Spline;
        _place = rails.GetPointPercent(rail) + Vector2.Dot(Object.Position - at, Geometry.Unit(_spline.GetVelocity(rails.GetPointPercent(rail)))) / _spline.GetLength();
        (_velocity, Rb.Kinematic, CurrentState.Value) = (Rb.Velocity, true, State.LerpToRails);
        return true;
    }

    void Ride()
    {
        float time = (float)Clock.Step, before = RailAngle;
        _velocity += (Physics.Gravity - _velocity * Rb.Drag + Tangent * RailsAcceleration) * time;
        float speed = Vector2.Dot(_velocity, Tangent);
        _velocity = Tangent * speed;
        _place += speed * time / _spline.GetLength();
        AudioSource.Volume = _fullVolume * Math.Clamp(MathF.Abs(speed) / AudioVolumeVelocity, 0, 1);
        if (_place is < 0 or > 1)
            Leave(spin: Geometry.Turn(RailAngle - before) / time);
        else
            Follow(MathF.Abs(speed) * time, time);
    }

    void Follow(float way, float time)
    {
        Vector2 goal = RailPosition, left = goal - Object.Position;
        if (left.Length() < Near)
            CurrentState.Value = State.OnRails;
        if (CurrentState.Value == State.OnRails)
        {
            Rb.MoveTo(goal);
            Rb.TurnTo(RailAngle);
            return;
        }
        Rb.MoveTo(Object.Position + Geometry.Unit(left) * Math.Min(left.Length(), Math.Max(way, Near * time / 0.1f)));
        Rb.TurnTo(Object.Angle + Math.Clamp(Geometry.Turn(RailAngle - Object.Angle), -TurnSpeed * time, TurnSpeed * time));
    }

    void Leave(float spin)
    {
        (CurrentState.Value, _nextSearch) = (State.None, Clock.RealNow + RestAfterRails);
        Rb.Kinematic = false;
        (Rb.Velocity, Rb.Spin) = (_velocity, float.DegreesToRadians(spin));
    }
}
