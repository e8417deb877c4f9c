namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>Hovers above the place where it was put, and trembles.</summary>
public class MissileVehicle : Vehicle
{
    const float Height = 2, Tremor = 0.05f;

    /// <summary>In steps of physics.</summary>
    const double TremorEvery = 2.5;

    Vector2 _startPosition;
    double _nextTremor;

    protected override void OnStarted()
    {
        _startPosition = Object.Position + new Vector2(0, Height);
        Object.Position = _startPosition;
    }

    protected override void OnFixedStep()
    {
        if (Clock.StepNow < _nextTremor)
            return;
        _nextTremor = Clock.StepNow + TremorEvery * Clock.Step;
        MainRb.MoveTo(_startPosition + Geometry.Direction(MRandom.Range(0f, 360)) * MRandom.Range(0, Tremor));
    }
}
