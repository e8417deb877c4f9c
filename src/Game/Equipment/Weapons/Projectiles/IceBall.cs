namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>Freezes what it hits. On whatever stands fast it only shatters.</summary>
public class IceBall : Component, IContactListener
{
    public Template iceTrapTemplate;
    public Body rb;
    public Collider Hull;

    /// <summary>An impulse, in N·s.</summary>
    public float shootForce;

    /// <summary>In game seconds.</summary>
    public float stunDuration { get; private set; }

    /// <summary>It flies to its right, and passes through whoever shot it.</summary>
    public void Create(float stunDuration, SPController? shooter = null)
    {
        this.stunDuration = stunDuration;
        shooter?.EnableCollisonWith(Hull, false);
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
