namespace Mirevale.LevelObjects.Onlookers;

/// <summary>A head that looks after the player, wherever he flies.</summary>
public class Gaze : Component
{
    /// <summary>How far it tilts, in degrees.</summary>
    const float Highest = 35, Lowest = -20;

    /// <summary>In seconds.</summary>
    const float TurnTime = 0.08f;

    /// <summary>Drawn to face right.</summary>
    public SceneObject Head;

    /// <summary>In metres.</summary>
    public float Sight = 14;

    float _side = 1, _sideSpeed, _tilt, _tiltSpeed;

    public bool SeesPlayer { get; private set; }

    protected override void OnFrame()
    {
        Vector2 player = SController.Played is { } figure ? Object.ToLocal(figure.GetCurrentRootT().Position) - Head.LocalPosition : new(float.MaxValue);
        SeesPlayer = player.Length() < Sight;
        Vector2 way = SeesPlayer ? player : Vector2.UnitX;
        float tilt = Math.Clamp(Geometry.AngleOf(way with { X = Math.Abs(way.X) }), Lowest, Highest);
        _side = Smooth.Damp(ref _sideSpeed, _side, way.X < 0 ? -1 : 1, TurnTime, Clock.Delta);
        _tilt = Smooth.Damp(ref _tiltSpeed, _tilt, tilt, TurnTime, Clock.Delta);
        (Head.Scale, Head.LocalAngle) = (new(_side, 1), _side * _tilt);
    }
}
