namespace Mirevale.DevTools.Vehicles;

/// <summary>Measures how a car drives with a figure on it.</summary>
public static class CarTrials
{
    const float UpsideDown = 100, FlightHeight = 30;

    /// <summary>Full gas on level ground, then full brake.</summary>
    public static async Task<DriveResult> Drive(string car)
    {
        using Ride ride = await Ride.Begin(car, Ride.Level);
        double start = Clock.PhysicsNow, to5 = 0, toTop = 0;
        float top = 0, rear = 0;
        ride.Car.SetGas(true);
        while (Clock.PhysicsNow < start + 10)
        {
            await After.Step;
            if (to5 == 0 && ride.Speed > 5)
                to5 = Clock.PhysicsNow - start;
            rear = Math.Max(rear, ride.Lean);
            if (ride.Speed > top * 1.02f)
                (top, toTop) = (ride.Speed, Clock.PhysicsNow - start);
        }
        ride.Car.SetGas(false);
        ride.Car.SetBraking(true);
        start = Clock.PhysicsNow;
        while (ride.Speed > 0 && Clock.PhysicsNow < start + 10)
            await After.Step;
        return new(to5, toTop, top, rear, Clock.PhysicsNow - start);
    }

    /// <summary>Full gas for 18 seconds, over hills 2.4 metres high and 18 long.</summary>
    public static async Task<HillsResult> Hills(string car)
    {
        using Ride ride = await Ride.Begin(car, Ride.Waves());
        float lean = 0, gap = 0;
        ride.Car.SetGas(true);
        for (double end = Clock.PhysicsNow + 18; Clock.PhysicsNow < end; await After.Step)
            (lean, gap) = (Math.Max(lean, MathF.Abs(ride.Lean)), Math.Max(gap, ride.Gap));
        return new(lean, gap, ride.Place.X, ride.Car.IsMounted && MathF.Abs(ride.Lean) < UpsideDown);
    }

    /// <summary>Falls with full gas. Gives how many degrees it turns in a second.</summary>
    public static async Task<float> Turn(string car)
    {
        using Ride ride = Ride.Drop(car, FlightHeight);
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
        using Ride ride = await Ride.Begin(car, Ride.Wall(wall, height: 0.9f));
        await ride.Push(speed);
        await After.Seconds(4);
        return new(!ride.Car.IsMounted, ride.Rider.GetCurrentRootT().Position.X - wall);
    }

    /// <summary>The slowest crash that throws its rider off, in whole metres a second, and how far he flies then.</summary>
    public static async Task<(float Speed, float Distance)> SlowestThrow(string car)
    {
        const float Fastest = 30;
        for (float speed = 4; speed <= Fastest; speed++)
            if (await Crash(car, speed) is { IsThrown: true } crash)
                return (speed, crash.BeyondWall);
        return (float.PositiveInfinity, 0);
    }

    /// <summary>Stands with its rider for half a minute. Gives how far it moves.</summary>
    public static async Task<float> Stand(string car)
    {
        using Ride ride = await Ride.Begin(car, Ride.Level);
        Vector2 place = ride.Place;
        float moved = 0;
        for (double end = Clock.PhysicsNow + 30; Clock.PhysicsNow < end; await After.Step)
            moved = Math.Max(moved, Vector2.Distance(place, ride.Place));
        return moved;
    }
}
