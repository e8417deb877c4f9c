using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Drives the faster the further its goal is away.</summary>
public class BossfightCarVehicle : BossfightVehicle
{
    const float GoalTolerance = 0.1f, LockedSpinDrag = 10;

    /// <summary>In seconds: whoever begins with speed would be thrown off his seat.</summary>
    const float SettleTime = 1;

    /// <summary>At its goal, and so many metres before it.</summary>
    public float MinTorque = 3000, MaxTorque = 18000, MinWheelRPM, MaxWheelRPM, MaxDistance = 12;

    CarVehicle Car => (CarVehicle)Vehicle;

    public override void SetSpeed(Vector2 speed) => Car.SetSpeed(speed);

    public override void GiveUp()
    {
        base.GiveUp();
        Stop();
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
            Stop();
        if (!_hasGoal || IsBeaten)
            return;
        float distance = _goalPosition.X - Position.X, fraction = Math.Clamp(distance / MaxDistance, 0, 1);
        Car.SetGas(distance > GoalTolerance);
        Car.SetBraking(distance < -GoalTolerance);
        Car.SetMaxTorque(float.Lerp(MinTorque, MaxTorque, fraction));
        Car.SetMaxWheelRPM(float.Lerp(MinWheelRPM, MaxWheelRPM, fraction));
    }

    /// <summary>Who is beaten or gives up would roll on behind the player for long.</summary>
    void Stop()
    {
        foreach (Wheel wheel in Car.Wheels)
            wheel.Rb.SpinDrag = LockedSpinDrag;
    }
}
