namespace Mirevale.Unused.Bodies;

/// <summary>Makes a body float in any trigger called "Water", even if the trigger has no buoyancy of its own.</summary>
public class Buoyancy : Component, ITriggerListener
{
    const string Water = "Water";
    const float MinSinking = 0.01f;

    /// <summary>The body's centre of mass. The lift acts on the opposite side, which keeps the body upright.</summary>
    public Vector2 centerOfMass;

    public float factor = 0.7f,   // lift at the surface, in multiples of the weight of 1 kg
        damper = 0.3f,   // reduces the lift for each m/s of upward speed
        sinking = 0.6f;   // depth in metres at which the lift has increased by the weight of 1 kg

    Body _body;
    Collider? _water;

    public void TriggerStays(Collider own, Collider other)
    {
        if (!_water.Exists() && (other.Object.Tag == Water || other.Object.Name == Water))
            _water = other;
    }

    public void TriggerExited(Collider own, Collider other)
    {
        if (other == _water)
            _water = null;
    }

    protected override void OnStarted()
    {
        _body = Get<Body>()!;
        _body.Center = centerOfMass;
    }

    protected override void OnFixedStep()
    {
        if (!_water.Exists())
            return;
        if (sinking <= 0)
        {
            EngineLog.Info("<color=blue>Buoyancy physics</color> Sinking parameter cannot be 0 or less. Changing it to a minimal value");
            sinking = MinSinking;
        }
        Vector2 liftPoint = Object.ToWorld(-centerOfMass);
        float depth = _water.Bounds.High.Y - liftPoint.Y;
        if (depth > 0)
            _body.AddForceAt(-Physics.Gravity * (factor + depth / sinking - _body.Velocity.Y * damper), liftPoint);
    }
}
