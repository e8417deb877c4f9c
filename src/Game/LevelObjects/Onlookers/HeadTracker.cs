namespace Mirevale.LevelObjects.Onlookers;

/// <summary>Turns a head towards the player.</summary>
public class HeadTracker : Component
{
    const float MaxTilt = 35, MinTilt = -20;   // degrees
    const float TurnTime = 0.08f,   // seconds
        MinWidth = 0.5f;   // of the head while it turns, as a fraction; in slow motion, a thinner one would seem to be missing

    public SceneObject Head;   // drawn facing right
    public float SightRange = 14;   // metres

    float _side = 1, _sideVelocity, _tilt, _tiltVelocity;

    public bool SeesPlayer { get; private set; }

    protected override void OnFrame()
    {
        Vector2 playerOffset = SController.PlayerFigure is { } figure ? Object.ToLocal(figure.GetCurrentRootT().Position) - Head.LocalPosition : new(float.MaxValue);
        SeesPlayer = playerOffset.Length() < SightRange;
        Vector2 direction = SeesPlayer ? playerOffset : Vector2.UnitX;
        float tilt = Math.Clamp(Geometry.AngleOf(direction with { X = Math.Abs(direction.X) }), MinTilt, MaxTilt);
        _side = DampedSpring.MoveTowards(ref _sideVelocity, _side, direction.X < 0 ? -1 : 1, TurnTime, Clock.Delta);
        _tilt = DampedSpring.MoveTowards(ref _tiltVelocity, _tilt, tilt, TurnTime, Clock.Delta);
        (Head.Scale, Head.LocalAngle) = (new(MathF.CopySign(Math.Max(Math.Abs(_side), MinWidth), _side), 1), _side * _tilt);
    }
}
