namespace Mirevale.DevTools.Vehicles;

/// <summary>Measures how a car drives with a figure on it.</summary>
public static class CarBenchmark
{
    const float UpsideDown = 100, FlightHeight = 30;

    /// <summary>Full gas on level ground, then full brake.</summary>
    public static async Task<DriveResult> Drive(string car)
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

    /// <summary>Full gas for 18 seconds, over hills 2.4 metres high and 18 long.</summary>
    public static async Task<HillsResult> Hills(string car)
    {
        using TestDrive ride = await TestDrive.Start(car, TestDrive.CreateHills());
        float lean = 0, gap = 0;
        ride.Car.SetGas(true);
        for (double end = Clock.PhysicsNow + 18; Clock.PhysicsNow < end; await After.Step)
            (lean, gap) = (Math.Max(lean, MathF.Abs(ride.Lean)), Math.Max(gap, ride.Gap));
        return new(lean, gap, ride.Position.X, ride.Car.IsMounted && MathF.Abs(ride.Lean) < UpsideDown);
    }

    /// <summary>Falls with full gas. Gives how many degrees it turns in a second.</summary>
    public static async Task<float> MeasureAirRotation(string car)
    {
        using TestDrive ride = TestDrive.Drop(car, FlightHeight);
        ride.Car.SetGas(true);
        float turn = 0, before = ride.Lean;
        for (double end = Clock.PhysicsNow + 1; Clock.PhysicsNow < end; before = ride.Lean)
        {
            await After.Step;
            turn += Geometry.NormalizeAngle(ride.Lean - before);
        }
        return turn;
    }

    /// <summary>Rolls into a low wall.</summary>
    public static async Task<CrashResult> Crash(string car, float speed)
    {
        const float wall = 7;
        using TestDrive ride = await TestDrive.Start(car, TestDrive.CreateWall(wall, height: 0.9f));
        await ride.Accelerate(speed);
        await After.Seconds(4);
        return new(!ride.Car.IsMounted, ride.Rider.GetCurrentRootT().Position.X - wall);
    }

    /// <summary>The slowest crash that throws its rider off, in whole metres a second, and how far he flies then.</summary>
    public static async Task<(float Speed, float Distance)> FindMinThrowSpeed(string car)
    {
        const float Fastest = 30;
        for (float speed = 4; speed <= Fastest; speed++)
            if (await Crash(car, speed) is { IsThrown: true } crash)
                return (speed, crash.DistanceBeyondWall);
        return (float.PositiveInfinity, 0);
    }

    /// <summary>Stands with its rider for half a minute. Gives how far it moves.</summary>
    public static async Task<float> Stand(string car)
    {
        using TestDrive ride = await TestDrive.Start(car, TestDrive.FlatGround);
        Vector2 position = ride.Position;
        float moved = 0;
        for (double end = Clock.PhysicsNow + 30; Clock.PhysicsNow < end; await After.Step)
            moved = Math.Max(moved, Vector2.Distance(position, ride.Position));
        return moved;
    }
}
