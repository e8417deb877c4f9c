namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>Removes a projectile that has been flying for too long without hitting anything.</summary>
public class FlightTimeout : Component, IContactListener
{
    const double MaxFlightTime = 10;   // seconds

    double _endTime;
    bool _hasHit;

    public void ContactBegan(Contact contact) => _hasHit = true;

    protected override void OnEnabled() => (_endTime, _hasHit) = (Clock.Now + MaxFlightTime, false);

    protected override void OnFrame()
    {
        if (_hasHit || Clock.Now < _endTime)
            return;
        if (Get<PoolObject>() is { } poolObject)
            poolObject.Push();
        else
            Object.Destroy();
    }
}
