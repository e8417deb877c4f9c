namespace Mirevale.Unused.Bodies;

/// <summary>Holds up a single body in any trigger that is called Water, even one that carries nobody by itself.</summary>
public class Buoyancy : Component, ITriggerListener
{
    const string Water = "Water";
    const float LeastSinking = 0.01f;

    /// <summary>The body's. It is held opposite of it.</summary>
    public Vector2 centerOfMass;

    /// <summary>The lift at the surface, as a share of gravity; how much of it each metre a second upwards takes; and after how many metres of depth it has grown by one.</summary>
    public float factor = 0.7f, damper = 0.3f, sinking = 0.6f;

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
            sinking = LeastSinking;
        }
        Vector2 held = Object.ToWorld(-centerOfMass);
        float depth = _water.Bounds.High.Y - held.Y;
        if (depth > 0)
            _body.AddForceAt(-Physics.Gravity * (factor + depth / sinking - _body.Velocity.Y * damper), held);
    }
}
