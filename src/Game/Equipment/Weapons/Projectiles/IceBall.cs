namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A ball of ice that freezes whatever it hits. On immovable objects, it just shatters.</summary>
public class IceBall : Component, IContactListener
{
    public Template iceTrapTemplate;
    public Body rb;
    public Collider Collider;
    public float shootForce;   // N·s
    public float stunDuration { get; private set; }   // seconds

    /// <summary>Launches the ball along its right axis, and makes it pass harmlessly through its shooter.</summary>
    public void Create(float stunDuration, SPController? shooter = null)
    {
        this.stunDuration = stunDuration;
        shooter?.EnableCollisonWith(Collider, false);
        rb.AddLocalForce(new(shootForce, 0), ForceKind.Impulse);
    }

    public void ContactBegan(Contact contact)
    {
        if (contact.Other.GetInParents<IceTrap>() is { } ice)
            ice.Trap(contact.Other, stunDuration);
        else if (contact.OtherBody is { Kinematic: false })
            iceTrapTemplate.Create<IceTrap>().Trap(contact.Other, stunDuration);
        FX.Particle("Ice", Object.Position, 0);
        Object.Destroy();
    }
}
