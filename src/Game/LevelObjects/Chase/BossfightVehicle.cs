using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Somebody who follows the player, and what he drives.</summary>
public abstract class BossfightVehicle : Component
{
    const float RetreatDistance = 100;

    public Vehicle Vehicle;
    public SEnemy Driver;
    public VehicleInfo Info;

    /// <summary>With which it appears, and when it is whole; 0 leaves the vehicle's own.</summary>
    protected float _health, _maxHealth;

    protected bool _hasGoal;
    protected Vector2 _goalPosition;

    /// <summary>It has its driver and its health.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Nobody drives on without a driver, alive or dead.</summary>
    public bool IsBeaten => Vehicle.Health <= 0 || Driver.controller.condition == SCondition.dead || IsReady && !Vehicle.IsMounted;

    public bool IsSafe => Driver.controller.life.isInvulnerable;

    /// <summary>Of the vehicle, which moves away from the object that holds it.</summary>
    public Vector2 Position => Vehicle.MainRb.Object.Position;

    public void Init(float health, float maxHealth) => (_health, _maxHealth) = (health, maxHealth);

    public virtual void SetGoalPosition(Vector2 position) => (_hasGoal, _goalPosition) = (true, position);

    /// <summary>Nothing hurts it or its driver any more, and he hurts nobody.</summary>
    public void Disengage()
    {
        Vehicle.EnableDamage(false);
        Driver.controller.life.isInvulnerable = true;
        Driver.weapons.currentSpawnTemplate = new();   // whoever is brought back in its place has none, either
        Driver.weapons.Drop();
    }

    /// <summary>Nothing hurts it any more, and it falls back.</summary>
    public virtual void GiveUp()
    {
        Disengage();
        SetGoalPosition(Position - new Vector2(RetreatDistance, 0));
    }

    /// <summary>Before it has started: it comes as fast as whom it follows.</summary>
    public abstract void SetSpeed(Vector2 speed);

    protected override void OnStarted()
    {
        Driver.ConfigureEnemy();
        Vehicle.Setup(Info);
        Vehicle.MountStick(Driver.controller, Vehicle.Poses[0]);    // of the others, which are jokes, the player may have chosen one
        if (_maxHealth != 0)
            Vehicle.SetMaxHealth(_maxHealth);
        if (_maxHealth != 0 || _health != 0)
            Vehicle.SetHealth(_health != 0 ? _health : _maxHealth);
        Vehicle.OnTakeDamage += OnTakeDamage;
        IsReady = true;
    }

    /// <summary>The blast of the wreck throws him into the air.</summary>
    void OnTakeDamage(float damage)
    {
        if (Vehicle.Health <= 0)
            Vehicle.ClearStick();
    }
}
