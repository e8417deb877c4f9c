namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>A car's wheel, which detects whether it's on the ground.</summary>
public class Wheel : Component, IContactListener
{
    const float MaxSpin = 10000;   // rad/s
    public const float SpinDrag = 0.05f;   // low, so the car rolls a long way

    public Body Rb;
    public Collider Collider;
    public LayerSet GroundMask = Layers.CreateSet("ground", "Default");

    double _ungroundTime;

    /// <summary>Whether the wheel has touched the ground in the last two physics steps.</summary>
    public bool IsGrounded => Clock.PhysicsNow < _ungroundTime;

    public void ContactStays(Contact contact)
    {
        if (GroundMask.Has(contact.Other.Object.Layer))
            _ungroundTime = Clock.PhysicsNow + 2.5 * Clock.Step;   // two steps, plus half a step for rounding errors
    }

    protected override void OnCreated() => (Rb.MaxSpin, Rb.SpinDrag) = (MaxSpin, SpinDrag);
}
