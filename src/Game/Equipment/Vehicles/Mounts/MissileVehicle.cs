namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>Hovers in its place, and trembles.</summary>
public class MissileVehicle : Vehicle
{
    const float Tremor = 0.05f;

    /// <summary>In steps of physics.</summary>
    const double TremorEvery = 2.5;

    Vector2 _place;
    double _nextTremor;

    protected override void OnStarted() => _place = MainRb.Object.Position;

    protected override void OnFixedStep()
    {
        if (Clock.PhysicsNow < _nextTremor)
            return;
        _nextTremor = Clock.PhysicsNow + TremorEvery * Clock.Step;
        MainRb.MoveTo(_place + Geometry.Direction(MRandom.Range(0f, 360)) * MRandom.Range(0, Tremor));
    }
}
