using Korvo.Audio;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Breaking;

/// <summary>A pane of glass that shatters on impact and barely slows down whatever flies through it.</summary>
public class NewGlass : Component, IDamagable, IContactListener
{
    const float KeptSpeedFraction = 0.85f,   // fraction of its speed an object keeps after breaking the pane
        ShardSpeedFraction = 1 / 3f;   // fraction of the impact speed passed on to the shards
    const float HitShardSpeed = 3;   // m/s, for shards driven out by a bullet or an explosion
    const float BurstSpeed = 2.5f;   // m/s, for all shards, away from the point of impact
    const float MinSplinterSize = 1;   // metres, measured diagonally; smaller panes break without splinters at the point of impact
    const int MaxSplinters = 400;   // per pane, whatever its size
    const float MinAudibleDamage = 10;   // N·s

    static readonly List<Triangle> Pieces = [];

    /// <summary>The damage each contact did in its first physics step. Some contacts deliver most of their impulse in the second step, so the damage of both is added up.</summary>
    readonly Dictionary<Contact, float> _contactDamage = [];
    readonly PreImpactMotion _motion = new();

    public float glassStrength = 3;   // impulse needed to shatter a square metre, in tens of N·s
    public List<SpriteVisual> sprites = [];   // the first sprite is the pane itself
    public AudioInfoSO? hitAudioInfo, breakAudioInfo;
    public readonly Vector2[] corners = new Vector2[4];   // in world space, clockwise from the lower left

    public Collider box_collider { get; private set; }
    public bool created_shards { get; private set; }

    /// <summary>The impulse that shatters the pane, in N·s.</summary>
    public float break_damage
    {
        get
        {
            Vector2 size = sprites[0].LocalBounds.Size * sprites[0].Object.WorldScale;
            return glassStrength * size.X * size.Y * 10;
        }
    }

    public void SetStrength(float strength) => glassStrength = strength;

    /// <summary>Shatters the pane if it is hit by a bullet or a strong enough explosion.</summary>
    public virtual void TakeDamage(DamageArgs args)
    {
        if (args is BulletDamageArgs bullet)
            BreakGlass(bullet.point, Geometry.Normalize(bullet.direction) * HitShardSpeed);
        else if (args is ExplosionDamageArgs blast && blast.damage > break_damage)
            BreakGlass(box_collider.ClosestPoint(blast.explosionPoint), Geometry.Normalize(Object.Position - blast.explosionPoint) * HitShardSpeed);
    }

    /// <param name="shardVelocity">Added to the velocity of every shard.</param>
    public void BreakGlass(Vector2 break_point, Vector2 shardVelocity = default)
    {
        if (created_shards)
            return;
        created_shards = true;
        MUtils.WorldCorners(sprites[0], corners);
        box_collider.Enabled = false;
        GlassCutter.Cut(corners, break_point, Pieces);
        float area = Pieces.Sum(static piece => piece.Area);
        foreach (Triangle piece in Pieces)
            Pool.Get<GlassShard>(GlassShard.PoolPath).Launch(piece, shardVelocity + Geometry.Normalize(piece.Centroid - break_point) * BurstSpeed, glassStrength, sprites[0].Color, (int)(MaxSplinters * piece.Area / area));
        if (Vector2.Distance(corners[0], corners[2]) > MinSplinterSize)
            FX.Particle("Glass", break_point, Geometry.AngleOf(shardVelocity));
        AudioManager.Instance.PlayAt(breakAudioInfo, break_point);
        Object.Destroy();
    }

    public void ContactBegan(Contact contact)
    {
        if (created_shards)
            return;
        _motion.Record(contact);
        _contactDamage[contact] = GlassShard.GetContactDamage(contact);
        ApplyContactDamage(contact, 0);
    }

    public void ContactStays(Contact contact)
    {
        if (!created_shards && _contactDamage.Remove(contact, out float previousDamage))
            ApplyContactDamage(contact, previousDamage);
    }

    public void ContactEnded(Contact contact) => _contactDamage.Remove(contact);

    protected override void OnCreated()
    {
        Object.GetAllInChildren(sprites, includeInactive: true);
        box_collider = Get<Collider>()!;
    }

    protected override void OnStarted()
    {
        Pool.Prewarm(GlassShard.PoolPath, GlassShard.MaxCount);
        FX.PrewarmGlassPools();
    }

    void ApplyContactDamage(Contact contact, float previousDamage)
    {
        float damage = previousDamage + GlassShard.GetContactDamage(contact);
        if (contact.Points is not [var point, ..])
            return;
        if (damage >= break_damage)
        {
            _motion.Restore(KeptSpeedFraction);
            BreakGlass(point.Position, _motion.Velocity * ShardSpeedFraction);
        }
        else if (damage > MinAudibleDamage && previousDamage <= MinAudibleDamage)
            AudioManager.Instance.PlayAt(hitAudioInfo, point.Position);
    }
}
