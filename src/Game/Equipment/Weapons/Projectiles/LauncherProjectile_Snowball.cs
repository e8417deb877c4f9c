using Korvo.Audio;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>Sticks to the first thing that it hits, and gives it all its speed. An enemy who has had too much of it ends as a snowman, but not by his friends'.</summary>
public class LauncherProjectile_Snowball : LauncherProjectile, IContactListener
{
    /// <summary>In kilograms, once it has stuck: ten that are heavier than an arm would tear it off.</summary>
    const float StuckMass = 0.01f;

    /// <summary>In metres: so far below his middle somebody has the ground under his feet, even if he hops.</summary>
    const float GroundCheckDistance = 2;

    /// <summary>Taken from whoever it hits, in health points.</summary>
    public float ColdDamage;

    /// <summary>What becomes of an enemy. Its origin is the ground.</summary>
    public Template Snowman;

    public LayerSet StickMask;
    public AudioInfoSO StickAudio;
    public TrailVisual Trail;

    /// <summary>Of the effect's template.</summary>
    public string ParticleOnStick;

    /// <summary>One of them lies where it hit.</summary>
    public Sprite[] Snowcaps = [];
    public SpriteVisual Snowcap;

    /// <summary>What it sticks to.</summary>
    Collider? _stuckTo;
    float _mass;
    WeldJoint? _joint;

    public override bool IsFlying => base.IsFlying && _stuckTo == null;

    public override void OnPop()
    {
        base.OnPop();
        (Rigidbody.Kinematic, Rigidbody.Collides, Rigidbody.Mass) = (false, true, _mass);
        (_stuckTo, Trail.Emits, Snowcap.Enabled) = (null, true, false);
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
        if (_stuckTo != null || !StickMask.Has(contact.Other.Object.Layer) || contact.Other.GetInParents<LauncherProjectile_Snowball>() != null)
            return;
        _stuckTo = contact.Other;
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

    /// <summary>It goes with what it stuck to.</summary>
    protected override void OnFrame()
    {
        if (_stuckTo != null && !SpentProjectiles.CanHoldProjectile(_stuckTo))
            Push();
    }

    /// <summary>On something that moves it is in nobody's way, or it might burst two limbs asunder.</summary>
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

    /// <summary>The last one covers all of him.</summary>
    void ApplyCold(SEnemy enemy, SPhysicsLimb limb)
    {
        limb.TakeDamage(new BaseDamageArgs { damage = ColdDamage });
        if (enemy.controller.condition == SCondition.alive)
            return;
        Vector2 middle = enemy.controller.physicsController.GetBounds().Center;
        Snowman.Create().Position = Physics.Raycast(middle, -Vector2.UnitY, GroundCheckDistance, Layers.Set("Default", "ground"), out RayHit ground) ? ground.Point : middle;
        FX.Particle("Snow", middle, 0);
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
