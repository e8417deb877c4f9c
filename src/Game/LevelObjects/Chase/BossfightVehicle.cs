using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Chase;

/// <summary>An enemy that chases the player in a vehicle.</summary>
public abstract class BossfightVehicle : Component
{
    const float RetreatDistance = 100;

    public Vehicle Vehicle;
    public SEnemy Driver;
    public VehicleInfo Info;
    protected float _health, _maxHealth;   // 0 keeps the vehicle's default
    protected bool _hasGoal;
    protected Vector2 _goalPosition;

    /// <summary>Whether the driver has mounted and the vehicle's health is set.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Whether the vehicle is wrecked, or its driver has died or been thrown off.</summary>
    public bool IsBeaten => Vehicle.Health <= 0 || Driver.controller.condition == SCondition.dead || IsReady && !Vehicle.IsMounted;

    public bool IsInvulnerable => Driver.controller.life.isInvulnerable;

    /// <summary>The position of the vehicle's body, which moves independently of this object.</summary>
    public Vector2 Position => Vehicle.MainRb.Object.Position;

    public void Init(float health, float maxHealth) => (_health, _maxHealth) = (health, maxHealth);

    public virtual void SetGoalPosition(Vector2 position) => (_hasGoal, _goalPosition) = (true, position);

    /// <summary>Makes the vehicle and its driver invulnerable, and disarms the driver.</summary>
    public void Disengage()
    {
        Vehicle.EnableDamage(false);
        Driver.controller.life.isInvulnerable = true;
        Driver.weapons.currentSpawnTemplate = new();   // keeps the driver unarmed after a respawn
        Driver.weapons.Drop();
    }

    /// <summary>Ends the fight and lets the vehicle fall back.</summary>
    public virtual void GiveUp()
    {
        Disengage();
        SetGoalPosition(Position - new Vector2(RetreatDistance, 0));
    }

    /// <summary>Sets the initial velocity. Called before <see cref="OnStarted"/>.</summary>
    public abstract void SetVelocity(Vector2 velocity);

    protected override void OnStarted()
    {
        Driver.ConfigureEnemy();
        Vehicle.Setup(Info);
        Vehicle.MountStick(Driver.controller, Vehicle.Poses[0]);   // a normal pose, in case the player has chosen a silly one for this vehicle
        if (_maxHealth != 0)
            Vehicle.SetMaxHealth(_maxHealth);
        if (_maxHealth != 0 || _health != 0)
            Vehicle.SetHealth(_health != 0 ? _health : _maxHealth);
        Vehicle.OnTakeDamage += OnTakeDamage;
        IsReady = true;
    }

    /// <summary>Releases the driver when the vehicle explodes, so the blast can throw the figure into the air.</summary>
    void OnTakeDamage(float damage)
    {
        if (Vehicle.Health <= 0)
            Vehicle.ClearStick();
    }
}
