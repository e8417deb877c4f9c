namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>What was thrown away and meets nothing is gone after a while.</summary>
public class Stray : Component, IContactListener
{
    /// <summary>In game seconds.</summary>
    const double LongestFlight = 10;

    double _end;
    bool _hasMetSomething;

    public void ContactBegan(Contact contact) => _hasMetSomething = true;

    protected override void OnEnabled() => (_end, _hasMetSomething) = (Clock.Now + LongestFlight, false);

    protected override void OnFrame()
    {
        if (_hasMetSomething || Clock.Now < _end)
            return;
        if (Get<PoolObject>() is { } used)
            used.Push();
        else
            Object.Destroy();
    }
}
