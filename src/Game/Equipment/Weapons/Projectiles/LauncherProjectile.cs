using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>What a launcher throws. From then on it is a thing like any other.</summary>
public abstract class LauncherProjectile : PoolObject
{
    public Body Rigidbody;
    public AudioInfoSO? SpawnAudio;

    SPController? _thrower;

    public List<Collider> AllColliders { get; } = [];

    public virtual bool IsFlying => Object.Active;

    protected bool IsThrownByEnemy => _thrower?.GetInParents<SEnemy>() != null;

    /// <summary>It passes through him, and its fire leaves him alone.</summary>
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

    /// <summary>In degrees a second, against the clock.</summary>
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
