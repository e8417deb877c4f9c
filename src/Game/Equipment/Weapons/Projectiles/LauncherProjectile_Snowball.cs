using Korvo.Audio;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A snowball that sticks to the first thing it hits. Unless an enemy threw it, it hurts enemies and turns those it kills into snowmen.</summary>
public class LauncherProjectile_Snowball : LauncherProjectile, IContactListener
{
    const float StuckMass = 0.01f;   // kg; so light that even several stuck snowballs don't tear off an arm
    const float GroundCheckDistance = 2;   // metres below a figure's centre; enough to find the ground even if the figure is jumping

    public float ColdDamage;   // health points

    /// <summary>The snowman that replaces a frozen enemy. Its origin is on the ground.</summary>
    public Template Snowman;
    public LayerSet StickMask;
    public AudioInfoSO StickAudio;
    public TrailVisual Trail;
    public string ParticleOnStick;   // path of the effect's template
    public Sprite[] Snowcaps = [];   // one of these, picked at random, marks where the snowball hit
    public SpriteVisual Snowcap;

    Collider? _stuckCollider;
    float _mass;   // kg, in flight
    WeldJoint? _joint;

    public override bool IsFlying => base.IsFlying && _stuckCollider == null;

    public override void OnPop()
    {
        base.OnPop();
        (Rigidbody.Kinematic, Rigidbody.Collides, Rigidbody.Mass) = (false, true, _mass);
        (_stuckCollider, Trail.Emits, Snowcap.Enabled) = (null, true, false);
        Trail.Clear();
    }

    public override void OnPush()
    {
        _joint?.Destroy();
        _joint = null;
        base.OnPush();
    }

    public void ContactBegan(Contact contact)
    {
        if (_stuckCollider != null || !StickMask.Has(contact.Other.Object.Layer) || contact.Other.GetInParents<LauncherProjectile_Snowball>() != null)
            return;
        _stuckCollider = contact.Other;
        StickTo(contact.OtherBody);
        ShowSnow(contact.Points[0]);
        SpentProjectiles.Add(this);
        if (!IsThrownByEnemy && contact.Other.Get<SPhysicsLimb>() is { } limb && limb.GetInParents<SEnemy>() is { controller.condition: SCondition.alive } enemy)
            ApplyCold(enemy, limb);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _mass = Rigidbody.Mass;
    }

    /// <summary>Removes the snowball when whatever it's stuck to disappears.</summary>
    protected override void OnFrame()
    {
        if (_stuckCollider != null && !SpentProjectiles.CanHoldProjectile(_stuckCollider))
            Push();
    }

    /// <summary>Attaches the snowball and passes on its momentum. On a moving body, the snowball stops colliding, because it could force two limbs apart.</summary>
    void StickTo(Body? body)
    {
        if (body == null)
        {
            Rigidbody.Kinematic = true;
            return;
        }
        body.AddForceAt(Rigidbody.VelocityBeforeStep * _mass, Object.Position, ForceKind.Impulse);
        (Rigidbody.Mass, Rigidbody.Collides) = (StuckMass, false);
        _joint = Object.Add(new WeldJoint { OtherBody = body });
    }

    /// <summary>Damages the enemy, and replaces dead enemies with a snowman.</summary>
    void ApplyCold(SEnemy enemy, SPhysicsLimb limb)
    {
        limb.TakeDamage(new BaseDamageArgs { damage = ColdDamage });
        if (enemy.controller.condition == SCondition.alive)
            return;
        Vector2 center = enemy.controller.physicsController.GetBounds().Center;
        Snowman.Create().Position = Physics.Raycast(center, -Vector2.UnitY, GroundCheckDistance, Layers.CreateSet("Default", "ground"), out RayHit ground) ? ground.Point : center;
        FX.Particle("Snow", center, 0);
        enemy.Remove();
    }

    void ShowSnow(ContactPoint point)
    {
        (Snowcap.Sprite, Snowcap.Enabled, Trail.Emits) = (MRandom.GetRandom(Snowcaps), true, false);
        (Snowcap.Object.Position, Snowcap.Object.Angle) = (point.Position, Geometry.AngleOf(point.Normal) - 90);
        AudioManager.Instance.Play(StickAudio, new() { Position = Object.Position });
        FX.Particle(ParticleOnStick, Object.Position, 0, defaultPathPrefix: false);
    }
}
