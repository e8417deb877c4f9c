using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Electricity;

/// <summary>Passes a charge on to all that it is wired to, and gives its own off in pulses to whoever touches it.</summary>
public class Conductive : Component, IConductive, IDamagable, IContactListener, ITriggerListener
{
    /// <summary>Whom the charge that is just spreading has reached: even in a ring, each gets it once.</summary>
    static readonly HashSet<Conductive> Visited = [];

    /// <summary>Seconds between two pulses; also, for how long one stuns.</summary>
    public float dischargeRate;

    /// <summary>The strongest pulse, and what is lost besides with each.</summary>
    public float maxDischarge, chargeLoss;

    /// <summary>Whom the pulses hurt: who touches its colliders, and who is in its triggers.</summary>
    public bool collisionDamage = true, triggerDamage = true;

    /// <summary>One end of a wire is enough.</summary>
    public List<SceneObject> connectedConductives = [];

    /// <summary>Seen while it holds a charge.</summary>
    public Particles lightningParticles;

    /// <summary>Left wherever it hurts somebody.</summary>
    public Template lightningTemplate;

    readonly List<IConductive> conductives = [];
    float dischargeTimer;

    /// <summary>In game time: until then its pulses stun.</summary>
    double stunEndTime;

    public float accumulatedCharge { get; private set; }

    /// <summary>The pulse of this step.</summary>
    public float damage { get; private set; }

    public bool shouldStun => Clock.Now < stunEndTime;

    public virtual void NotifyConnected(IConductive conductive, bool connected)
    {
        if (conductive == this)
            return;
        if (!connected)
            conductives.Remove(conductive);
        else if (!conductives.Contains(conductive))
            conductives.Add(conductive);
    }

    public virtual void Accumulate(float damage, float? stunTime, IConductive? source)
    {
        bool isFirst = Visited.Count == 0;
        if (!Visited.Add(this))
            return;
        try
        {
            foreach (IConductive neighbour in conductives)
                if ((neighbour as Destroyable).Exists())
                    neighbour.Accumulate(damage, stunTime, this);
        }
        finally
        {
            if (isFirst)
                Visited.Clear();
        }
        if (stunTime is { } time)
            stunEndTime = Clock.Now + time;
        accumulatedCharge += damage;
        lightningParticles.Object.Active = true;
    }

    public virtual void TakeDamage(DamageArgs args)
    {
        if (args is ElectricityDamageArgs shock)
            Accumulate(shock.damage, shock.stunTime, null);
    }

    public void ContactStays(Contact contact)
    {
        if (collisionDamage && damage > 0 && contact.Points is [var point, ..])
            Damage(contact.Other.Get<IDamagable>(), point.Position);
    }

    public void TriggerStays(Collider own, Collider other)
    {
        if (triggerDamage && damage > 0 && own.IsTrigger)
            Damage(other.Get<IDamagable>(), other.Object.Position);
    }

    public void Damage(IDamagable? target, Vector2 position)
    {
        if (target is null or IConductive)
            return;
        float stun = shouldStun ? dischargeRate : 0;
        SceneObject lightning = lightningTemplate.Create();
        lightning.Position = position;
        lightning.Destroy(after: stun);
        target.TakeDamage(new ElectricityDamageArgs { damage = damage, stunTime = stun, particleGO = lightning });
    }

    protected override void OnCreated()
    {
        lightningParticles.Object.Active = false;
        foreach (SceneObject other in connectedConductives)
            if (other.Get<IConductive>() is { } conductive)
            {
                NotifyConnected(conductive, true);
                conductive.NotifyConnected(this, true);
            }
    }

    /// <summary>A pulse lasts for one step, whose contacts deal it.</summary>
    protected override void OnFixedStep() => damage = Discharge();

    float Discharge()
    {
        if (accumulatedCharge <= 0)
            return 0;
        dischargeTimer -= Clock.Delta;
        if (dischargeTimer > 0)
            return 0;
        float pulse = Math.Min(accumulatedCharge, maxDischarge);
        accumulatedCharge = Math.Max(accumulatedCharge - pulse - chargeLoss, 0);
        dischargeTimer = dischargeRate;
        if (accumulatedCharge == 0)
            lightningParticles.Object.Active = false;
        return pulse;
    }
}
