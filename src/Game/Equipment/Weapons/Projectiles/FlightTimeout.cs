namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>What was thrown away and meets nothing is gone after a while.</summary>
public class FlightTimeout : Component, IContactListener
{
    /// <summary>In game seconds.</summary>
    const double MaxFlightTime = 10;

    double _endTime;
    bool _hasHit;

    public void ContactBegan(Contact contact) => _hasHit = true;

    protected override void OnEnabled() => (_endTime, _hasHit) = (Clock.Now + MaxFlightTime, false);

    protected override void OnFrame()
    {
        if (_hasHit || Clock.Now < _endTime)
            return;
        if (Get<PoolObject>() is { } used)
            used.Push();
        else
            Object.Destroy();
    }
}
