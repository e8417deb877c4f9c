namespace Mirevale.DevTools.Vehicles;

/// <summary>Measures how a car with a rider drives.</summary>
public static class CarBenchmark
{
    const float OverturnedLean = 100,   // degrees
        FlightHeight = 30;   // metres

    /// <summary>Measures how a car accelerates at full throttle on level ground, and how it brakes.</summary>
    public static async Task<DriveResult> MeasureDriving(string car)
    {
        using TestDrive ride = await TestDrive.Start(car, TestDrive.FlatGround);
        double start = Clock.PhysicsNow, timeTo5 = 0, timeToTopSpeed = 0;
        float topSpeed = 0, maxPitch = 0;
        ride.Car.SetGas(true);
        while (Clock.PhysicsNow < start + 10)
        {
            await After.Step;
            if (timeTo5 == 0 && ride.Speed > 5)
                timeTo5 = Clock.PhysicsNow - start;
            maxPitch = Math.Max(maxPitch, ride.Lean);
            if (ride.Speed > topSpeed * 1.02f)
                (topSpeed, timeToTopSpeed) = (ride.Speed, Clock.PhysicsNow - start);
        }
        ride.Car.SetGas(false);
        ride.Car.SetBraking(true);
        start = Clock.PhysicsNow;
        while (ride.Speed > 0 && Clock.PhysicsNow < start + 10)
            await After.Step;
        return new(timeTo5, timeToTopSpeed, topSpeed, maxPitch, Clock.PhysicsNow - start);
    }

    /// <summary>Measures how a car copes with hills 2.4 metres high and 18 metres long, at full throttle for 18 seconds.</summary>
    public static async Task<HillsResult> MeasureHills(string car)
    {
        using TestDrive ride = await TestDrive.Start(car, TestDrive.CreateHills());
        float maxLean = 0, maxGap = 0;
        ride.Car.SetGas(true);
        for (double end = Clock.PhysicsNow + 18; Clock.PhysicsNow < end; await After.Step)
            (maxLean, maxGap) = (Math.Max(maxLean, MathF.Abs(ride.Lean)), Math.Max(maxGap, ride.MaxGap));
        return new(maxLean, maxGap, ride.Position.X, ride.Car.IsMounted && MathF.Abs(ride.Lean) < OverturnedLean);
    }

    /// <summary>Drops the car with its engine at full throttle. Returns how far it rotates within a second, in degrees.</summary>
    public static async Task<float> MeasureAirRotation(string car)
    {
        using TestDrive ride = TestDrive.Drop(car, FlightHeight);
        ride.Car.SetGas(true);
        float totalRotation = 0, previousLean = ride.Lean;
        for (double end = Clock.PhysicsNow + 1; Clock.PhysicsNow < end; previousLean = ride.Lean)
        {
            await After.Step;
            totalRotation += Geometry.NormalizeAngle(ride.Lean - previousLean);
        }
        return totalRotation;
    }

    /// <summary>Drives the car into a low wall, and measures what happens to its rider.</summary>
    public static async Task<CrashResult> MeasureCrash(string car, float speed)
    {
        const float wallPosition = 7;
        using TestDrive ride = await TestDrive.Start(car, TestDrive.CreateWall(wallPosition, height: 0.9f));
        await ride.Accelerate(speed);
        await After.Seconds(4);
        return new(!ride.Car.IsMounted, ride.Rider.GetCurrentRootT().Position.X - wallPosition);
    }

    /// <summary>Returns the lowest speed at which a crash throws the rider off, in whole m/s, and how far the rider flies, in metres.</summary>
    public static async Task<(float Speed, float Distance)> FindMinThrowSpeed(string car)
    {
        const float maxSpeed = 30;
        for (float speed = 4; speed <= maxSpeed; speed++)
            if (await MeasureCrash(car, speed) is { IsThrown: true } crash)
                return (speed, crash.DistanceBeyondWall);
        return (float.PositiveInfinity, 0);
    }

    /// <summary>Lets the car stand for half a minute. Returns how far it drifts, in metres.</summary>
    public static async Task<float> MeasureDrift(string car)
    {
        using TestDrive ride = await TestDrive.Start(car, TestDrive.FlatGround);
        Vector2 position = ride.Position;
        float maxOffset = 0;
        for (double end = Clock.PhysicsNow + 30; Clock.PhysicsNow < end; await After.Step)
            maxOffset = Math.Max(maxOffset, Vector2.Distance(position, ride.Position));
        return maxOffset;
    }
}
