using Mirevale.DevTools.Vehicles;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.Equipment.Vehicles.Cars;

public class CarTests
{
    /// <summary>The targets are the seconds to reach 5 m/s, the top speed in m/s, and the degrees turned in the first second in the air.</summary>
    [Theory]
    [InlineData("ShoppingCart_0", 1.4, 12, 140)]
    [InlineData("Chair_0", 1.6, 8.4, 240)]
    [InlineData("Skate_0", 1.5, 12.2, 80)]
    [InlineData("Scooter_0", 1.5, 13, 75)]
    [InlineData("Motorcycle_0", 1.1, 26.5, 88)]
    [InlineData("Bike_0", 1.4, 14.5, 95)]
    [InlineData("Jeep_0", 0.8, 21, 170)]
    [InlineData("Wheelchair_0", 3.6, 8.2, 110)]
    [InlineData("BossJeep_0", 0.8, 23, 60)]
    public async Task Cars_meet_their_performance_targets(string car, double timeTo5, double topSpeed, double airRotation)
    {
        using Play play = Play.Start("Test_Floor");
        DriveResult drive = await Finish(play, CarBenchmark.MeasureDriving(car));
        AssertClose(timeTo5, drive.TimeTo5);
        AssertClose(topSpeed, drive.TopSpeed);
        AssertClose(airRotation, await Finish(play, CarBenchmark.MeasureAirRotation(car)));
        Assert.InRange(await Finish(play, CarBenchmark.MeasureDrift(car)), 0, 0.001);

        static void AssertClose(double expected, double actual) => Assert.InRange(actual, 0.85 * expected, 1.15 * expected);
    }

    [Theory]
    [InlineData("ShoppingCart_0")]
    [InlineData("Motorcycle_0")]
    [InlineData("Jeep_0")]
    [InlineData("BossJeep_0")]
    public async Task Riders_stay_on_at_full_speed_over_hills(string car)
    {
        using Play play = Play.Start("Test_Floor");
        HillsResult hills = await Finish(play, CarBenchmark.MeasureHills(car));
        Assert.True(hills is { IsUpright: true, MaxGap: < 0.03f, Distance: > 150 }, $"{hills}");
    }

    [Fact]
    public async Task Only_the_motorcycle_does_wheelies()
    {
        using Play play = Play.Start("Test_Floor");
        Assert.InRange((await Finish(play, CarBenchmark.MeasureDriving("Motorcycle_0"))).MaxPitch, 15, 45);
        Assert.InRange((await Finish(play, CarBenchmark.MeasureDriving("Jeep_0"))).MaxPitch, 0, 5);
    }

    [Fact]
    public async Task Crashing_into_a_wall_throws_the_rider_over_the_bonnet()
    {
        using Play play = Play.Start("Dev_Garage");
        play.Until(() => GameplayUI.inst.Exists() && GameplayUI.inst.CurrentScreen != null);
        ControlScreen ragdollScreen = GameplayUI.inst.CurrentScreen!;
        using TestDrive ride = await Finish(play, TestDrive.Start("Jeep_0", TestDrive.CreateWall(7, 0.9f)));
        SPlayer.instance = ride.Rider.Get<SPlayer>()!;
        ride.Car.ActivateScreenControls();
        Assert.NotSame(ragdollScreen, GameplayUI.inst.CurrentScreen);
        Task acceleration = ride.Accelerate(17);
        play.Until(() => acceleration.IsCompleted);
        play.WaitGame(4);
        Assert.False(ride.Rider.IsMountedOnVehicle);
        Assert.InRange(ride.Rider.GetCurrentRootT().Position.X, 7 + 5, 40);
        Assert.Same(ragdollScreen, GameplayUI.inst.CurrentScreen);
        Assert.Same(ride.Rider.physicsController.GetLimb("spine0")!.GetTransform(), CameraFollow.inst!.target);
    }

    [Fact]
    public async Task Riders_stay_on_in_slow_crashes()
    {
        using Play play = Play.Start("Test_Floor");
        foreach (string car in Assets.Paths<CarFile>("Vehicles/Cars").Select(Path.GetFileName)!)
            Assert.False((await Finish(play, CarBenchmark.MeasureCrash(car, speed: 6))).IsThrown, car);
    }

    /// <summary>Uses a slope, where the vehicle can't just push the enemy along.</summary>
    [Theory]
    [InlineData("Chair_0")]
    [InlineData("Scooter_0")]
    public async Task Enemies_cannot_block_light_vehicles_forever(string car)
    {
        using Play play = Play.Start("Test_Floor");
        using TestDrive ride = await Finish(play, TestDrive.Start(car, [new(-200, 0), new(14, 0), new(24, 2), new(200, 2)]));
        ride.AddEnemy(12);
        ride.Car.SetGas(true);
        play.Until(() => ride.Car.MainRb.Object.Position.X > 28, within: 30);
    }

    [Fact]
    public async Task Accelerating_turns_the_wheels_on_the_ground_and_the_car_in_mid_air()
    {
        using Play play = Play.Start("Test_Floor");
        using TestDrive ride = await Finish(play, TestDrive.Start("Jeep_0", TestDrive.FlatGround));
        CarVehicle jeep = ride.Car;
        jeep.SetBraking(true);
        jeep.SetGas(true);
        play.WaitGame(0.5);
        Assert.True(jeep.IsGrounded);
        Assert.All(jeep.Wheels, wheel => Assert.True(wheel.Rb.Spin < -3));
        Assert.InRange(MathF.Abs(jeep.MainRb.Spin), 0, 0.1f);
        Assert.True(ride.Speed > 2);

        foreach (Body part in jeep.Wheels.Select(static wheel => wheel.Rb).Append(jeep.MainRb))
            part.Object.Position += new Vector2(0, 10);
        play.WaitGame(0.1);
        Assert.False(jeep.IsGrounded);
        play.WaitGame(0.5);
        Assert.True(jeep.MainRb.Spin > 1);
    }

    /// <summary>Cars that have passed through each other must collide again once they are apart.</summary>
    [Fact]
    public async Task Stuck_cars_can_pass_through_each_other()
    {
        using Play play = Play.Start("Test_Floor");
        using TestDrive ride = await Finish(play, TestDrive.Start("Jeep_0", TestDrive.FlatGround));
        CarVehicle wreck = Assets.Get<Template>("Prefabs/Vehicles/Motorcycle_0")!.Create<CarVehicle>();
        wreck.Object.Position = ride.Car.MainRb.Object.Position + new Vector2(4, 0);
        wreck.SetKinematic(true);
        ride.Car.SetGas(true);
        play.WaitGame(1);
        Assert.True(GetLead() < 0);
        play.Until(() => GetLead() > 5, within: 5);

        ride.Car.SetGas(false);
        ride.Car.SetVelocity(default);
        ride.Car.SetBraking(true);
        play.WaitGame(2);
        Assert.True(GetLead() > 0);
        wreck.Object.Destroy();

        float GetLead() => ride.Car.MainRb.Object.Position.X - wreck.MainRb.Object.Position.X;
    }

    [Fact]
    public async Task Logs_leaning_on_fallen_figures_do_not_block_vehicles()
    {
        using Play play = Play.Start("Test_Floor");
        using TestDrive ride = await Finish(play, TestDrive.Start("Bike_0", TestDrive.FlatGround));
        ride.AddEnemy(5);
        Scenes.Active.Add(new SceneObject("log", position: ride.Car.MainRb.Object.Position + new Vector2(2, 0.45f)) { new Body { Mass = 0.5f }, new Collider(Shape.Circle(0.44f)) });
        ride.Car.SetGas(true);
        play.Until(() => ride.Car.MainRb.Object.Position.X > 20, within: 15);
    }

    [Fact]
    public async Task Destroyed_vehicles_explode_and_are_repaired_at_the_checkpoint()
    {
        using Play play = Play.Start("Test_Floor");
        using TestDrive ride = await Finish(play, TestDrive.Start("Motorcycle_0", TestDrive.FlatGround));
        CarVehicle car = ride.Car;
        var amounts = new List<float>();
        car.OnTakeDamage += amounts.Add;
        car.TakeDamage(new BulletDamageArgs { damage = 40, direction = Vector2.UnitX });
        car.TakeDamage(new FireDamageArgs(40));
        car.TakeDamage(new ExplosionDamageArgs { damage = 500 });
        car.TakeDamage(new BaseDamageArgs { damage = 1 });
        Assert.Equal([40, 0, 500], amounts);
        Assert.Equal(0, car.Health);
        Assert.True(car.DestroyedBodyRend!.Enabled && !car.BodyRend!.Enabled && car.ExplosionComponent!.detonated);
        Assert.True(ride.Rider.health < ride.Rider.maxHealth);

        EventManager.instance.TriggerEvent(new OnInGameRestartEvent(null!, null));
        Assert.Equal(car.StartHealth, car.Health);
        Assert.True(!car.DestroyedBodyRend.Enabled && car.BodyRend.Enabled && !car.ExplosionComponent.detonated);
    }

    [Fact]
    public async Task Stabilizer_keeps_the_boss_jeep_upright()
    {
        using Play play = Play.Start("Test_Floor");
        foreach ((bool isBalanced, float minLean, float maxLean) in new[] { (true, 0f, 20f), (false, 60, 180) })
        {
            using TestDrive ride = await Finish(play, TestDrive.Start("BossJeep_0", TestDrive.FlatGround));
            ride.Car.GetInChildren<BossfightJeep>()!.Enable(isBalanced);
            ride.Car.MainRb.Object.Angle = 150;
            play.WaitGame(3);
            Assert.InRange(MathF.Abs(ride.Lean), minLean, maxLean);
        }
    }

    [Fact]
    public async Task Helicopters_fly_where_they_tilt_and_sink_without_input()
    {
        using Play play = Play.Start("Test_Floor");
        using TestDrive ride = await Finish(play, TestDrive.Start("Helicopter_0", TestDrive.FlatGround));
        Body body = ride.Car.MainRb;
        ride.Car.SetGas(true);
        play.WaitGame(4);
        Assert.InRange(ride.Lean, -20, -15);
        Assert.InRange(body.Velocity.Y, 3, 5);
        Assert.True(body.Velocity.X > 5);
        ride.Car.SetBraking(true);
        play.WaitGame(2);
        Assert.InRange(ride.Lean, -2, 2);
        ride.Car.SetGas(false);
        ride.Car.SetBraking(false);
        play.WaitGame(2);
        Assert.InRange(body.Velocity.Y, -3, -1);
        ride.Car.ClearStick();
        play.WaitGame(1);
        Assert.True(body.Velocity.Y < -8);
    }

    /// <summary>Measured on hills, and at top speed on flat ground.</summary>
    [ReleaseFact]
    public async Task Driving_allocates_no_memory()
    {
        using Play play = Play.Start("Test_Floor", isDeveloper: false);
        foreach (Vector2[] ground in new[] { TestDrive.CreateHills(), TestDrive.FlatGround })
        {
            using TestDrive ride = await Finish(play, TestDrive.Start("Jeep_0", ground));
            ride.Car.SetGas(true);
            play.WaitGame(5);
            Assert.Equal(0, AllocationMeter.MeasureBytesPerFrame());
        }
    }

    static async Task<T> Finish<T>(Play play, Task<T> task)
    {
        play.Until(() => task.IsCompleted, within: 600);
        return await task;
    }
}
