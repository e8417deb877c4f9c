using Korvo.Audio;
using Korvo.Physics;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Rails;

/// <summary>A cart that rolls freely until it finds rails below it, then follows them to the end and leaves them at the same speed.</summary>
public class SplineMinecart : Component
{
    const double SearchInterval = 0.1,   // seconds between searches for rails, real time
        SearchDelayAfterRails = 0.25;   // seconds before searching again after leaving rails, real time
    const float SnapSpeed = 4,   // m/s at which the cart moves onto the rails
        SnapTurnSpeed = 180,   // degrees per second
        VolumeFadeSpeed = 2;   // per second
    const float MinThumpSpeed = 1.5f;   // m/s; slower landings on the rails are silent

    readonly MRaycastHit[] _hits = new MRaycastHit[4];

    public Body Rb;
    public LayerSet RailsMask = Layers.CreateSet("rails");
    public float RailsDetectionDistance = 0.3f,   // metres below the cart's centre to search for rails
        RailsDetectionRadius = 0.4f;   // metres

    /// <summary>Half the distance between the axles (X), and the height of the cart's centre above the rails (Y).</summary>
    public Vector2 WheelOffset;
    public List<SceneObject> Wheels = [];
    public float WheelRadius;
    public float RailsAcceleration;   // m/s², towards the end of the spline
    public AudioSource AudioSource;
    public AudioInfoSO ThumpSound;
    public float AudioVolumeVelocity = 12;   // m/s; the cart gets no louder above this speed

    SplineComponent _spline;
    float _splinePosition, _fullVolume;
    int _direction;   // 1 if the cart faces the end of the spline, otherwise -1
    double _nextSearchTime;
    Vector2 _velocity;   // m/s, while on rails
    Vector2 _railOffset;   // how far the cart still is from its position on the rails
    float _railAngleOffset;   // degrees

    public MReactiveProperty<State> CurrentState { get; } = new(State.None);

    public enum State
    {
        None = 0,
        LerpToRails = 1,   // moving onto the rails
        OnRails = 2,
    }

    Vector2 Tangent => Geometry.Normalize(_spline.GetVelocity(_splinePosition));
    Vector2 RailPosition => _spline.GetPoint(_splinePosition) + Up * WheelOffset.Y;
    Vector2 Up => Geometry.Rotate(Tangent, 90) * _direction;   // away from the rails, towards the cart

    float RailAngle
    {
        get
        {
            float halfWheelbase = WheelOffset.X / _spline.GetLength();
            return Geometry.AngleOf((_spline.GetPoint(_splinePosition + halfWheelbase) - _spline.GetPoint(_splinePosition - halfWheelbase)) * _direction);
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
            MoveAlongRails();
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
        AudioSource.Volume = Math.Max(0, AudioSource.Volume - VolumeFadeSpeed * Clock.Step);
        if (Rb.Kinematic || Clock.RealNow < _nextSearchTime)
            return;
        _nextSearchTime = Clock.RealNow + SearchInterval;
        if (!FindRails(new(0, -RailsDetectionDistance)) && !FindRails(WheelOffset with { Y = -WheelOffset.Y }))
            FindRails(-WheelOffset);
    }

    /// <summary>Searches for rails around a local point, and attaches the cart if its centre is above them. Returns whether the cart is now attached.</summary>
    bool FindRails(Vector2 localPoint)
    {
        Vector2 searchPosition = Object.ToWorld(localPoint);
        MRaycastHit nearest = default;
        foreach (MRaycastHit hit in _hits.AsSpan(0, MPhysics.OverlapSphere(searchPosition, RailsDetectionRadius, RailsMask, _hits)))
            if (nearest.Body == null || hit.Distance < nearest.Distance)
                nearest = hit;
        if (nearest.Body is not MPoint { Parent: { } owner } rail || owner.Get<MSpline>() is not { } rails)
            return false;
        float pointPosition = rails.GetPointPercent(rail);
        float splinePosition = pointPosition + Vector2.Dot(Object.Position - rail.Position, Geometry.Normalize(rails.Spline.GetVelocity(pointPosition))) / rails.Spline.GetLength();
        if (splinePosition is < 0 or > 1)
            return false;
        (_spline, _splinePosition) = (rails.Spline, splinePosition);
        AttachToRails();
        return true;
    }

    void AttachToRails()
    {
        (_velocity, _direction) = (Rb.Velocity, Vector2.Dot(Tangent, Object.Right) < 0 ? -1 : 1);
        (_railOffset, _railAngleOffset) = (Object.Position - RailPosition, Geometry.NormalizeAngle(Object.Angle - RailAngle));
        if (Vector2.Dot(_velocity, Up) < -MinThumpSpeed)
            AudioManager.Instance.Play(ThumpSound, new() { Position = Object.Position, IsSpatial = true });
        (Rb.Kinematic, CurrentState.Value) = (true, State.LerpToRails);
    }

    void MoveAlongRails()
    {
        float deltaTime = Clock.Step, lastAngle = RailAngle;
        _velocity += (Physics.Gravity - _velocity * Rb.Drag + Tangent * RailsAcceleration) * deltaTime;
        float speed = Vector2.Dot(_velocity, Tangent);
        _velocity = Tangent * speed;
        _splinePosition += speed * deltaTime / _spline.GetLength();
        AudioSource.Volume = _fullVolume * Math.Clamp(MathF.Abs(speed) / AudioVolumeVelocity, 0, 1);
        if (_splinePosition is < 0 or > 1)
            LeaveRails(spin: Geometry.NormalizeAngle(RailAngle - lastAngle) / deltaTime);
        else
            FollowRails(deltaTime);
    }

    void FollowRails(float deltaTime)
    {
        _railOffset -= Geometry.Normalize(_railOffset) * Math.Min(_railOffset.Length(), SnapSpeed * deltaTime);
        _railAngleOffset -= Math.Clamp(_railAngleOffset, -SnapTurnSpeed * deltaTime, SnapTurnSpeed * deltaTime);
        if (_railOffset == default && _railAngleOffset == 0)
            CurrentState.Value = State.OnRails;
        Rb.MoveTo(RailPosition + _railOffset);
        Rb.RotateTo(RailAngle + _railAngleOffset);
    }

    void LeaveRails(float spin)
    {
        (CurrentState.Value, _nextSearchTime) = (State.None, Clock.RealNow + SearchDelayAfterRails);
        Rb.Kinematic = false;
        (Rb.Velocity, Rb.Spin) = (_velocity, float.DegreesToRadians(spin));
    }
}
