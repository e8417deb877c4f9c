using Korvo.Audio;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>Sticks to the first thing that it hits, and gives it all its speed.</summary>
public class LauncherProjectile_Snowball : LauncherProjectile, IContactListener
{
    /// <summary>In kilograms, once it has stuck: ten that are heavier than an arm would tear it off.</summary>
    const float StuckMass = 0.01f;

    public LayerSet StickMask;
    public AudioInfoSO StickAudio;
    public TrailVisual Trail;

    /// <summary>Of the effect's template.</summary>
    public string ParticleOnStick;

    /// <summary>One of them lies where it hit.</summary>
    public Sprite[] Snowcaps = [];
    public SpriteVisual Snowcap;

    bool _isStuck;
    float _mass;
    WeldJoint? _joint;

    public override void OnPop()
    {
        base.OnPop();
        (Rigidbody.Kinematic, Rigidbody.Collides, Rigidbody.Mass) = (false, true, _mass);
        (_isStuck, Trail.Draws, Snowcap.Enabled) = (false, true, false);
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
        if (_isStuck || !StickMask.Has(contact.Other.Object.Layer) || contact.Other.Above<LauncherProjectile_Snowball>() != null)
            return;
        _isStuck = true;
        Hold(contact.OtherBody);
        ShowSnow(contact.Points[0]);
        Leftovers.Add(this);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _mass = Rigidbody.Mass;
    }

    /// <summary>It goes with what it stuck to.</summary>
    protected override void OnFrame()
    {
        if (_joint != null && !_joint.Exists())
            Push();
    }

    /// <summary>On something that moves it is in nobody's way, or it might burst two limbs asunder.</summary>
    void Hold(Body? body)
    {
        if (body == null)
        {
            Rigidbody.Kinematic = true;
            return;
        }
        body.PushAt(Rigidbody.VelocityBefore * _mass, Object.Position, ForceKind.Impulse);
        (Rigidbody.Mass, Rigidbody.Collides) = (StuckMass, false);
        _joint = Object.Add(new WeldJoint { Other = body });
    }

    void ShowSnow(ContactPoint point)
    {
        (Snowcap.Sprite, Snowcap.Enabled, Trail.Draws) = (MRandom.GetRandom(Snowcaps), true, false);
        (Snowcap.Object.Position, Snowcap.Object.Angle) = (point.Position, Geometry.AngleOf(point.Normal) - 90);
        AudioManager.Instance.Play(StickAudio, new() { Position = Object.Position });
        FX.Particle(ParticleOnStick, Object.Position, 0, defaultPathPrefix: false);
    }
}
