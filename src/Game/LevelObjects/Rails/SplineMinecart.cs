using Korvo.Audio;
using Korvo.Physics;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Rails;

/// <summary>A cart that rolls freely until it finds rails below it. Then it follows them to their end, and flies on as fast as it came.</summary>
public class SplineMinecart : Component
{
    /// <summary>In real seconds: from one look for rails to the next, and after it has left some.</summary>
    const double SearchEvery = 0.1, RestAfterRails = 0.25;

    /// <summary>How fast it glides on to the rails, in metres and degrees a second, and how fast its sound fades.</summary>
    const float GlideSpeed = 4, TurnSpeed = 180, Fading = 2;

    /// <summary>It drops on to the rails at least so fast to be heard.</summary>
    const float LeastThump = 1.5f;

    readonly MRaycastHit[] _hits = new MRaycastHit[4];

    public Body Rb;
    public LayerSet RailsMask = Layers.Set("rails");

    /// <summary>How far below its middle it looks for rails, and how far around there.</summary>
    public float RailsDetectionDistance = 0.3f, RailsDetectionRadius = 0.4f;

    /// <summary>Half the distance of its wheels, and how deep they touch the rails below its middle.</summary>
    public Vector2 WheelOffset;
    public List<SceneObject> Wheels = [];
    public float WheelRadius;

    /// <summary>Along the rails, towards their end.</summary>
    public float RailsAcceleration;
    public AudioSource AudioSource;
    public AudioInfoSO Thump;

    /// <summary>At this speed it is as loud as it gets.</summary>
    public float AudioVolumeVelocity = 12;

    SplineComponent _spline;
    float _place, _fullVolume;

    /// <summary>1 if the rails were drawn the way it faces, else −1.</summary>
    int _facing;
    double _nextSearch;

    /// <summary>On the rails.</summary>
    Vector2 _velocity;

    /// <summary>From its place on the rails to where it still is, and how far it still leans.</summary>
    Vector2 _gap;
    float _lean;

    public MReactiveProperty<State> CurrentState { get; } = new(State.None);

    public enum State
    {
        None = 0,

        /// <summary>It glides on to them.</summary>
        LerpToRails = 1,
        OnRails = 2,
    }

    Vector2 Tangent => Geometry.Normalize(_spline.GetVelocity(_place));
    Vector2 RailPosition => _spline.GetPoint(_place) + Up * WheelOffset.Y;

    /// <summary>Of the rails, on the side where it stands.</summary>
    Vector2 Up => Geometry.Rotate(Tangent, 90) * _facing;

    float RailAngle
    {
        get
        {
            float half = WheelOffset.X / _spline.GetLength();
            return Geometry.AngleOf((_spline.GetPoint(_place + half) - _spline.GetPoint(_place - half)) * _facing);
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

    protected override void OnFrame()
    {
        Vector2 velocity = CurrentState.Value == State.None ? Rb.Velocity : _velocity;
        float turn = float.RadiansToDegrees(Vector2.Dot(velocity, Object.Right) / WheelRadius) * Clock.Delta;
        foreach (SceneObject wheel in Wheels)
            wheel.LocalAngle -= turn;
    }

    void LookForRails()
    {
        AudioSource.Volume = Math.Max(0, AudioSource.Volume - Fading * Clock.Step);
        if (Rb.Kinematic || Clock.RealNow < _nextSearch)
            return;
        _nextSearch = Clock.RealNow + SearchEvery;
        if (!Find(new(0, -RailsDetectionDistance)) && !Find(WheelOffset with { Y = -WheelOffset.Y }))
            Find(-WheelOffset);
    }

    /// <summary>Around a point of its own. Its middle must be above the rails too.</summary>
    bool Find(Vector2 point)
    {
        Vector2 at = Object.ToWorld(point);
        MRaycastHit nearest = default;
        foreach (MRaycastHit hit in _hits.AsSpan(0, MPhysics.OverlapSphere(at, RailsDetectionRadius, RailsMask, _hits)))
            if (nearest.Body == null || hit.Distance < nearest.Distance)
                nearest = hit;
        if (nearest.Body is not MPoint { Parent: { } owner } rail || owner.Get<MSpline>() is not { } rails)
            return false;
        float found = rails.GetPointPercent(rail);
        float place = found + Vector2.Dot(Object.Position - rail.Position, Geometry.Normalize(rails.Spline.GetVelocity(found))) / rails.Spline.GetLength();
        if (place is < 0 or > 1)
            return false;
        (_spline, _place) = (rails.Spline, place);
        GetOn();
        return true;
    }

    void GetOn()
    {
        (_velocity, _facing) = (Rb.Velocity, Vector2.Dot(Tangent, Object.Right) < 0 ? -1 : 1);
        (_gap, _lean) = (Object.Position - RailPosition, Geometry.NormalizeAngle(Object.Angle - RailAngle));
        if (Vector2.Dot(_velocity, Up) < -LeastThump)
            AudioManager.Instance.Play(Thump, new() { Position = Object.Position, IsSpatial = true });
        (Rb.Kinematic, CurrentState.Value) = (true, State.LerpToRails);
    }

    void Ride()
    {
        float time = Clock.Step, before = RailAngle;
        _velocity += (Physics.Gravity - _velocity * Rb.Drag + Tangent * RailsAcceleration) * time;
        float speed = Vector2.Dot(_velocity, Tangent);
        _velocity = Tangent * speed;
        _place += speed * time / _spline.GetLength();
        AudioSource.Volume = _fullVolume * Math.Clamp(MathF.Abs(speed) / AudioVolumeVelocity, 0, 1);
        if (_place is < 0 or > 1)
            Leave(spin: Geometry.NormalizeAngle(RailAngle - before) / time);
        else
            Follow(time);
    }

    void Follow(float time)
    {
        _gap -= Geometry.Normalize(_gap) * Math.Min(_gap.Length(), GlideSpeed * time);
        _lean -= Math.Clamp(_lean, -TurnSpeed * time, TurnSpeed * time);
        if (_gap == default && _lean == 0)
            CurrentState.Value = State.OnRails;
        Rb.MoveTo(RailPosition + _gap);
        Rb.TurnTo(RailAngle + _lean);
    }

    void Leave(float spin)
    {
        (CurrentState.Value, _nextSearch) = (State.None, Clock.RealNow + RestAfterRails);
        Rb.Kinematic = false;
        (Rb.Velocity, Rb.Spin) = (_velocity, float.DegreesToRadians(spin));
    }
}
