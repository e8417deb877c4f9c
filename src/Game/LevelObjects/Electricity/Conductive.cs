using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Electricity;

/// <summary>Conducts electricity to connected objects, and shocks whatever touches it until its charge runs out.</summary>
public class Conductive : Component, IConductive, IDamagable, IContactListener, ITriggerListener
{
    static readonly HashSet<Conductive> Visited = [];   // conductors already charged in the current call, so closed circuits don't charge them twice

    public float dischargeRate;   // seconds between shocks, and the duration of each stun
    public float maxDischarge,   // maximum damage per shock
        chargeLoss;   // extra charge lost with each shock, on top of its damage
    public bool collisionDamage = true,   // shocks whatever touches its colliders
        triggerDamage = true;   // shocks whatever is in its triggers
    public List<SceneObject> connectedConductives = [];   // only needs to be set at one end of each connection
    public Particles lightningParticles;   // only active while there is charge left
    public Template lightningTemplate;   // appears wherever a shock stuns something

    readonly List<IConductive> conductives = [];
    float dischargeTimer;
    double stunEndTime;   // game time at which shocks stop stunning

    public float accumulatedCharge { get; private set; }

    /// <summary>The damage of the shock in this physics step, or 0 if there is none.</summary>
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
            foreach (IConductive neighbor in conductives)
                if ((neighbor as Destroyable).Exists())
                    neighbor.Accumulate(damage, stunTime, this);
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
        lightning.Destroy(delay: stun);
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

    protected override void OnFixedStep() => damage = Discharge();   // a shock lasts one physics step, during which contacts apply its damage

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
