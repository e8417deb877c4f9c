using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A projectile thrown by a launcher. In the air, it's an ordinary physics object.</summary>
public abstract class LauncherProjectile : PoolObject
{
    public Body Rigidbody;
    public AudioInfoSO? SpawnAudio;

    SPController? _thrower;

    public List<Collider> AllColliders { get; } = [];

    public virtual bool IsFlying => Object.Active;

    protected bool IsThrownByEnemy => _thrower?.GetInParents<SEnemy>() != null;

    /// <summary>Makes the projectile and its fire pass harmlessly through the thrower.</summary>
    public void SetThrower(SPController thrower)
    {
        _thrower = thrower;
        thrower.EnableCollisonWith(AllColliders, false);
        if (SpawnAudio != null)
            AudioManager.Instance.Play(SpawnAudio, new() { Position = Object.Position });
    }

    public void SetVelocity(Vector2 velocity)
    {
        Rigidbody.MaxSpeed = Math.Max(Rigidbody.MaxSpeed, velocity.Length());
        Rigidbody.Velocity = velocity;
    }

    /// <summary>Sets the spin. Positive values are counter-clockwise.</summary>
    public void SetAngularVelocity(float degreesPerSecond)
    {
        float spin = float.DegreesToRadians(degreesPerSecond);
        Rigidbody.MaxSpin = Math.Max(Rigidbody.MaxSpin, Math.Abs(spin));
        Rigidbody.Spin = spin;
    }

    public override void OnPush()
    {
        if (_thrower.Exists())
            _thrower.EnableCollisonWith(AllColliders, true);
        _thrower = null;
        SpentProjectiles.Remove(this);
        base.OnPush();
    }

    protected override void OnCreated()
    {
        GetAllInChildren(AllColliders, includeInactive: true);
        this.Listen<OnInGameRestartEvent>(_ => Push());
    }
}
