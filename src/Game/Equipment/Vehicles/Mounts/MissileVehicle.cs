namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>Hovers in its place, and trembles.</summary>
public class MissileVehicle : Vehicle
{
    const float TremorDistance = 0.05f;

    /// <summary>In steps of physics.</summary>
    const double TremorInterval = 2.5;

    Vector2 _hoverPosition;
    double _nextTremorTime;

    protected override void OnStarted() => _hoverPosition = MainRb.Object.Position;

    protected override void OnFixedStep()
    {
        if (Clock.PhysicsNow < _nextTremorTime)
            return;
        _nextTremorTime = Clock.PhysicsNow + TremorInterval * Clock.Step;
        MainRb.MoveTo(_hoverPosition + Geometry.Direction(MRandom.Range(0f, 360)) * MRandom.Range(0, TremorDistance));
    }
}
