namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>A missile that hovers and trembles in place.</summary>
public class MissileVehicle : Vehicle
{
    const float TremorDistance = 0.05f;   // metres
    const double TremorInterval = 2.5;   // physics steps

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
