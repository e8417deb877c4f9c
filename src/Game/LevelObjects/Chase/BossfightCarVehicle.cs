using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.LevelObjects.Chase;

/// <summary>A car that chases the player. The farther it is behind its target position, the harder it accelerates.</summary>
public class BossfightCarVehicle : BossfightVehicle
{
    const float GoalTolerance = 0.1f, LockedSpinDrag = 10;
    const float SettleTime = 1;   // seconds after spawning during which crashes can't throw off the driver, because the car spawns at full speed

    public float MinTorque = 3000, MaxTorque = 18000, MinWheelRPM, MaxWheelRPM, MaxDistance = 12;   // the minimums apply at the target position, the maximums from MaxDistance metres behind it

    CarVehicle Car => (CarVehicle)Vehicle;

    public override void SetVelocity(Vector2 velocity) => Car.SetVelocity(velocity);

    public override void GiveUp()
    {
        base.GiveUp();
        LockWheels();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        float crashSpeed = Car.CrashSpeed;
        Car.CrashSpeed = float.PositiveInfinity;
        this.Wait(() => Car.CrashSpeed = crashSpeed, SettleTime);
    }

    protected override void OnFrame()
    {
        if (IsBeaten)
            LockWheels();
        if (!_hasGoal || IsBeaten)
            return;
        float distance = _goalPosition.X - Position.X, fraction = Math.Clamp(distance / MaxDistance, 0, 1);
        Car.SetGas(distance > GoalTolerance);
        Car.SetBraking(distance < -GoalTolerance);
        Car.SetMaxTorque(float.Lerp(MinTorque, MaxTorque, fraction));
        Car.SetMaxWheelRPM(float.Lerp(MinWheelRPM, MaxWheelRPM, fraction));
    }

    /// <summary>Locks the wheels. Otherwise, a beaten pursuer would keep rolling along behind the player.</summary>
    void LockWheels()
    {
        foreach (Wheel wheel in Car.Wheels)
            wheel.Rb.SpinDrag = LockedSpinDrag;
    }
}
