namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Knows whether it rolls on anything.</summary>
public class Wheel : Component, IContactListener
{
    const float MaxSpin = 10000;

    /// <summary>It rolls on for long.</summary>
    public const float SpinDrag = 0.05f;

    public Body Rb;
    public Collider Collider;
    public LayerSet GroundMask = Layers.Set("ground", "Default");

    double _ungroundTime;

    /// <summary>It touches the ground, or did so a moment ago.</summary>
    public bool IsGrounded => Clock.PhysicsNow < _ungroundTime;

    public void ContactStays(Contact contact)
    {
        if (GroundMask.Has(contact.Other.Object.Layer))
            _ungroundTime = Clock.PhysicsNow + 2.5 * Clock.Step;   // half a step more, as sums of steps aren't exact
    }

    protected override void OnCreated() => (Rb.MaxSpin, Rb.SpinDrag) = (MaxSpin, SpinDrag);
}
