using Korvo.Audio;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Breaking;

/// <summary>A pane that shatters. Whoever breaks it flies on.</summary>
public class NewGlass : Component, IDamagable, IContactListener
{
    /// <summary>What whoever breaks it keeps of his speed, and what its shards get of it.</summary>
    const float KeptSpeedFraction = 0.85f, ShardSpeedFraction = 1 / 3f;

    /// <summary>Of shards that a bullet or a blast drives out, in m/s.</summary>
    const float HitShardSpeed = 3;

    /// <summary>With which all of them fly apart.</summary>
    const float BurstSpeed = 2.5f;

    /// <summary>Across, in metres: a smaller pane leaves nothing but its shards.</summary>
    const float MinSplinterSize = 1;

    /// <summary>Of the whole pane, however large a map makes it.</summary>
    const int MaxSplinters = 400;

    /// <summary>A weaker hit isn't heard.</summary>
    const float MinAudibleDamage = 10;

    static readonly List<Triangle> Pieces = [];

    /// <summary>What a crash that isn't over did to it so far: one that begins late in a step lands most of its impulse in the next.</summary>
    readonly Dictionary<Contact, float> _contactDamage = [];
    readonly PreImpactMotion _motion = new();

    /// <summary>For each square metre.</summary>
    public float glassStrength = 3;

    /// <summary>The first is the pane itself.</summary>
    public List<SpriteVisual> sprites = [];
    public AudioInfoSO? hitAudioInfo, breakAudioInfo;

    /// <summary>From the lower left one clockwise, in the world.</summary>
    public readonly Vector2[] corners = new Vector2[4];

    public Collider box_collider { get; private set; }
    public bool created_shards { get; private set; }

    /// <summary>The impulse that shatters it, in N·s.</summary>
    public float break_damage
    {
        get
        {
            Vector2 size = sprites[0].LocalBounds.Size * sprites[0].Object.WorldScale;
            return glassStrength * size.X * size.Y * 10;
        }
    }

    public void SetStrength(float strength) => glassStrength = strength;

    /// <summary>Any bullet breaks it, and a blast that is stronger than the glass.</summary>
    public virtual void TakeDamage(DamageArgs args)
    {
        if (args is BulletDamageArgs bullet)
            BreakGlass(bullet.point, Geometry.Normalize(bullet.direction) * HitShardSpeed);
        else if (args is ExplosionDamageArgs blast && blast.damage > break_damage)
            BreakGlass(box_collider.Nearest(blast.explosionPoint), Geometry.Normalize(Object.Position - blast.explosionPoint) * HitShardSpeed);
    }

    /// <param name="shardVelocity">With which its pieces leave.</param>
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
