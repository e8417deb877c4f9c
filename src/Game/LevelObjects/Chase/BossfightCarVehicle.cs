using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Drives the faster the further its goal is away.</summary>
public class BossfightCarVehicle : BossfightVehicle
{
    const float Near = 0.1f, Locked = 10;

    /// <summary>In seconds: whoever begins with speed would be thrown off his seat.</summary>
    const float TimeToSettle = 1;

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
        float usual = Car.CrashSpeed;
        Car.CrashSpeed = float.PositiveInfinity;
        this.Wait(() => Car.CrashSpeed = usual, TimeToSettle);
    }

    protected override void OnFrame()
    {
        if (IsBeaten)
            Stop();
        if (!_hasGoal || IsBeaten)
            return;
        float missing = _goalPosition.X - Position.X, share = Math.Clamp(missing / MaxDistance, 0, 1);
        Car.SetGas(missing > Near);
        Car.SetBraking(missing < -Near);
        Car.SetMaxTorque(float.Lerp(MinTorque, MaxTorque, share));
        Car.SetMaxWheelRPM(float.Lerp(MinWheelRPM, MaxWheelRPM, share));
    }

    /// <summary>Who is beaten or gives up would roll on behind the player for long.</summary>
    void Stop()
    {
        foreach (Wheel wheel in Car.Wheels)
            wheel.Rb.SpinDrag = Locked;
    }
}
