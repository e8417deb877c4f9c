using Korvo.Audio;
using Korvo.Physics;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Rails;

/// <summary>A cart that rolls freely until it finds rails below it. Then it follows them to their end, and flies on as fast as it came.</summary>
public class SplineMinecart : Component
{
    /// <summary>In real seconds: from one look for rails to the next, and after it has left some.</summary>
    const double SearchInterval = 0.1, SearchDelayAfterRails = 0.25;

    /// <summary>How fast it glides on to the rails, in metres and degrees a second, and how fast its sound fades.</summary>
    const float SnapSpeed = 4, SnapTurnSpeed = 180, VolumeFadeSpeed = 2;

    /// <summary>It drops on to the rails at least so fast to be heard.</summary>
    const float MinThumpSpeed = 1.5f;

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
    public AudioInfoSO ThumpSound;

    /// <summary>At this speed it is as loud as it gets.</summary>
    public float AudioVolumeVelocity = 12;

    SplineComponent _spline;
    float _splinePosition, _fullVolume;

    /// <summary>1 if the rails were drawn the way it faces, else −1.</summary>
    int _direction;
    double _nextSearch;

    /// <summary>On the rails.</summary>
    Vector2 _velocity;

    /// <summary>From its place on the rails to where it still is, and how far it still leans.</summary>
    Vector2 _railOffset;
    float _railAngleOffset;

    public MReactiveProperty<State> CurrentState { get; } = new(State.None);

    public enum State
    {
        None = 0,

        /// <summary>It glides on to them.</summary>
        LerpToRails = 1,
        OnRails = 2,
    }

    Vector2 Tangent => Geometry.Normalize(_spline.GetVelocity(_splinePosition));
    Vector2 RailPosition => _spline.GetPoint(_splinePosition) + Up * WheelOffset.Y;

    /// <summary>Of the rails, on the side where it stands.</summary>
    Vector2 Up => Geometry.Rotate(Tangent, 90) * _direction;

    float RailAngle
    {
        get
        {
            float half = WheelOffset.X / _spline.GetLength();
            return Geometry.AngleOf((_spline.GetPoint(_splinePosition + half) - _spline.GetPoint(_splinePosition - half)) * _direction);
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
        if (Rb.Kinematic || Clock.RealNow < _nextSearch)
            return;
        _nextSearch = Clock.RealNow + SearchInterval;
        if (!FindRails(new(0, -RailsDetectionDistance)) && !FindRails(WheelOffset with { Y = -WheelOffset.Y }))
            FindRails(-WheelOffset);
    }

    /// <summary>Around a point of its own. Its middle must be above the rails too.</summary>
    bool FindRails(Vector2 localPoint)
    {
        Vector2 at = Object.ToWorld(localPoint);
        MRaycastHit nearest = default;
        foreach (MRaycastHit hit in _hits.AsSpan(0, MPhysics.OverlapSphere(at, RailsDetectionRadius, RailsMask, _hits)))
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
        float time = Clock.Step, lastAngle = RailAngle;
        _velocity += (Physics.Gravity - _velocity * Rb.Drag + Tangent * RailsAcceleration) * time;
        float speed = Vector2.Dot(_velocity, Tangent);
        _velocity = Tangent * speed;
        _splinePosition += speed * time / _spline.GetLength();
        AudioSource.Volume = _fullVolume * Math.Clamp(MathF.Abs(speed) / AudioVolumeVelocity, 0, 1);
        if (_splinePosition is < 0 or > 1)
            LeaveRails(spin: Geometry.NormalizeAngle(RailAngle - lastAngle) / time);
        else
            FollowRails(time);
    }

    void FollowRails(float time)
    {
        _railOffset -= Geometry.Normalize(_railOffset) * Math.Min(_railOffset.Length(), SnapSpeed * time);
        _railAngleOffset -= Math.Clamp(_railAngleOffset, -SnapTurnSpeed * time, SnapTurnSpeed * time);
        if (_railOffset == default && _railAngleOffset == 0)
            CurrentState.Value = State.OnRails;
        Rb.MoveTo(RailPosition + _railOffset);
        Rb.TurnTo(RailAngle + _railAngleOffset);
    }

    void LeaveRails(float spin)
    {
        (CurrentState.Value, _nextSearch) = (State.None, Clock.RealNow + SearchDelayAfterRails);
        Rb.Kinematic = false;
        (Rb.Velocity, Rb.Spin) = (_velocity, float.DegreesToRadians(spin));
    }
}
