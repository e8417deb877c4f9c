using Mirevale.Effects;
using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.Hud.Stages.Riding;
using Mirevale.Hud.Vehicles;
using Mirevale.LevelObjects.Fluids;
using Mirevale.LevelObjects.HandHolds;
using Mirevale.LevelObjects.Movers;
using Mirevale.LevelObjects.Terrain;
using Mirevale.Stick.Damage;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Tests.LevelObjects;

namespace Mirevale.Tests.Equipment.Vehicles;

public class RidingTests
{
    static CarVehicle Jeep => RidingLevel.Find<CarVehicle>("Jeep");
    static SController Player => RidingLevel.Player;

    [Fact]
    public void Getting_on_and_off_repeatedly_leaks_nothing()
    {
        using Play play = RidingLevel.StartOnFoot();
        StageLevel.DropPlayer(Jeep.GetBounds().Low + new Vector2(-3.5f, 1));
        play.Wait(0.2);
        Assert.False(RidingLevel.UseButton.Object.ActiveInScene);

        play.GetOn(Jeep);
        (int, int, int) initialCounts = default;
        for (int ride = 1; ride <= 20; ride++)
        {
            play.Hold(ride % 2 == 0 ? Key.Left : Key.Right, 0.1);
            play.Hold(Key.E, 0.05);
            Assert.Equal((false, 0), (Player.IsMountedOnVehicle, RidingLevel.ControlScreenCount));
            play.GetOn(Jeep);
            play.Wait(2);
            if (ride == 1)
                initialCounts = GetCounts();
        }
        Assert.Equal(initialCounts, GetCounts());

        static (int, int, int) GetCounts() => (GameCommands.ObjectCount, GameCommands.ListenerCount, RidingLevel.ControlScreenCount);
    }

    /// <summary>Figures must be back in their seats after a restart.</summary>
    [Fact]
    public void Levels_can_seat_figures_on_vehicles()
    {
        using Play play = RidingLevel.Start();
        var scooter = RidingLevel.Find<CarVehicle>("Scooter");
        for (int attempt = 0; attempt < 2; attempt++)
        {
            play.Wait(1);
            Assert.False(scooter.Stick!.IsPlayer);
            Assert.InRange(Vector2.Distance(scooter.GetBounds().Center, scooter.Stick.GetCurrentRootT().Position), 0, 1);
            scooter.SetVelocity(new(10, 0));
            play.Wait(0.5);
            GameSystem.inst.ForgiveFall();
        }
    }

    [Fact]
    public void Enemies_do_not_shoot_before_the_player_drives_off()
    {
        using Play play = RidingLevel.Start();
        var enemy = Assets.Get<Template>("Prefabs/Stick/Enemy")!.Create<SEnemy>();
        enemy.weapons.currentSpawnTemplate.weaponName = "Gun_0";
        enemy.Object.Position = new(Player.GetCurrentRootT().Position.X + 8, 0.915f);
        enemy.Faces = SOrientation.left;
        enemy.ConfigureEnemy();
        play.Wait(4);
        Assert.Equal(Player.maxHealth, Player.health);
        play.Hold(Key.Space, 0.05);
        play.Until(() => Player.health < Player.maxHealth, within: 3);
    }

    [Fact]
    public void Pressing_twice_in_one_frame_mounts_once()
    {
        using Play play = RidingLevel.StartOnFoot();
        StageLevel.DropPlayer(Jeep.Object.Position + new Vector2(-1.5f, 1.5f));
        play.Wait(0.4);
        foreach (bool press in new[] { true, false, true, false })
            RidingLevel.UseButton.IsPressed.Value = press;
        play.Wait(0.1);
        Assert.Equal((true, 1, false), (Jeep.IsMounted, RidingLevel.ControlScreenCount, RidingLevel.UseButton.Object.ActiveInScene));
        Assert.Empty(Player.physicsController.InteractablesNearby.List);
    }

    [Fact]
    public void Wrecks_cannot_be_mounted()
    {
        using Play play = RidingLevel.StartOnFoot();
        Jeep.TakeDamage(new BaseDamageArgs { damage = Jeep.Health });
        play.Wait(1);
        StageLevel.DropPlayer(Jeep.MainRb.Object.Position + new Vector2(-1.5f, 1.5f));
        play.Wait(0.4);
        Assert.False(RidingLevel.UseButton.Object.ActiveInScene);
    }

    /// <summary>Near a flag, players on foot are told to get up. Drivers need a different hint.</summary>
    [Fact]
    public void Stuck_drivers_get_a_hint_even_right_before_a_flag()
    {
        using Play play = RidingLevel.StartOnFoot();
        play.GetOn(Jeep);
        GameSystem.inst.Flags[0].Object.Position = Player.GetCurrentRootT().Position + new Vector2(8, -0.8f);
        play.Until(static () => GameplayUI.inst.StuckAdvisor.Hint.ActiveInScene, within: 4);
    }

    [Fact]
    public void Camera_returns_to_its_usual_size_after_a_close_up()
    {
        using Play play = RidingLevel.StartOnFoot();
        play.GetOn(Jeep);
        play.Wait(1);
        EffectsManager.instance.ActionMomentEffect(Jeep.MainRb.Object, camSize: 3);
        play.Wait(0.5);
        Assert.InRange(CameraFollow.inst!.cam.Size, 3, 4);
        play.Wait(4);
        Assert.Equal(Jeep.CameraArgs.CamSize, CameraFollow.inst.cam.Size, tolerance: 0.1);

        SceneObject target = Scenes.Active.Add(new("gone"));
        foreach (Action end in (Action[])[CameraFollow.inst.StopTempFollow, target.Destroy])
        {
            CameraFollow.inst.TempFollow(new() { target = target });
            play.Wait(0.1);
            end();
            play.Wait(2);
            Assert.Equal(Jeep.CameraArgs.CamSize, CameraFollow.inst.cam.Size, tolerance: 0.1);
        }

        CameraFollow.inst.TempFollow(new() { targetCamSize = 12, followTime = 0.5f });
        for (int i = 0; i < 30; i++)
        {
            play.Wait(0.1);
            Assert.InRange(CameraFollow.inst.cam.Size, Jeep.CameraArgs.CamSize - 0.1, 12.1);
        }
    }

    /// <summary>Riders must keep their pose after an electric shock, and even if they were flying with a cheat before getting on.</summary>
    [Fact]
    public void Riders_always_keep_their_pose()
    {
        using Play play = RidingLevel.StartOnFoot();
        play.GetOn(Jeep);
        play.Wait(0.5);
        float[] seatedPose = GetPose();
        Player.physicsController.physicsLimbs[0].TakeDamage(new ElectricityDamageArgs { damage = 5, stunTime = 0.5f });
        play.Wait(0.3);
        Assert.Equal(seatedPose, GetPose());
        play.Wait(3);
        Assert.Equal(seatedPose, GetPose());

        play.Hold(Key.E, 0.05);
        CheatsData cheats = Game.DataController.GetCheats();
        (cheats.Enabled, cheats.Fly) = (true, true);
        play.Hold(Key.Up, 0.3);
        Assert.True(GameplayUI.inst.RagdollControls.IsFlying);
        Jeep.TryInteract(new() { Actor = Player });
        play.Wait(0.5);
        Assert.Equal((true, false), (Jeep.IsMounted, GameplayUI.inst.RagdollControls.IsFlying));
        Assert.Equal(seatedPose, GetPose());

        static float[] GetPose() => [.. Player.animationController.animationLimbs.Select(static limb => limb.t.LocalAngle)];
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Shocked_skateboarders_ride_on(bool beforeMounting)
    {
        using Play play = RidingLevel.Start();
        play.Wait(VehicleCommands.Take("Skate_0"));
        play.Wait(1);
        var board = (Vehicle)Player.CurrentVehicle!;
        if (beforeMounting)
        {
            play.SetOffAndGetOff();
            Shock();
            play.Wait(1);
            play.GetOn(board);
        }
        else
            play.Hold(Key.Space, 0.05);
        play.Press(Key.Right);
        play.Wait(0.3);
        if (!beforeMounting)
            Shock();
        play.Wait(3);
        Assert.InRange(Player.GetLimb("head").GetTransform().Position.Y - board.MainRb.Object.Position.Y, 1.4f, 1.6f);

        static void Shock() => Player.physicsController.physicsLimbs[0].TakeDamage(new ElectricityDamageArgs { damage = 5, stunTime = 0.5f });
    }

    [Theory]
    [InlineData("Motorcycle_0", 180)]
    [InlineData("Bike_0", -100)]
    [InlineData("Jeep_0", 180)]
    [InlineData("Scooter_0", 180, "lift")]
    [InlineData("Wheelchair_0", 105, "low ceiling")]
    public void Overturned_vehicles_are_set_upright_when_mounted(string type, float angle, string location = "")
    {
        using Play play = RidingLevel.Start();
        CarVehicle vehicle = TakeVehicle(play, type);
        play.SetOffAndGetOff();
        play.Wait(1);
        Vector2 ground = vehicle.MainRb.Object.Position with { Y = 0 };
        if (location == "lift")
        {
            var lift = LevelObjectFactory.Spawn<MovingPlatform>("MovingPlatform", ground + new Vector2(0, 0.3f));
            (lift.localWaypoints, lift.speed) = ([default, new(0, 30)], 4);
        }
        else if (location == "low ceiling")
            LevelObjectFactory.Spawn<Collider>("Block", ground + new Vector2(0, 4.1f)).Object.Scale = new(8, 1);
        vehicle.Object.RotateAround(vehicle.MainRb.Object.Position, angle);
        vehicle.Object.Position += new Vector2(0, 0.7f - vehicle.GetBounds().Low.Y);
        play.Wait(1.5);
        Transform2D transform = vehicle.Object.LocalTransform;
        play.GetOn(vehicle);
        play.Wait(1);
        AssertDrives(play, vehicle);
        Assert.Equal(transform, vehicle.Object.LocalTransform);   // restarts only work if the root stays where it was
    }

    [Theory]
    [InlineData("Skate_0", 120)]
    [InlineData("Wheelchair_0", 105)]
    [InlineData("Chair_0", 180)]
    [InlineData("Jeep_0", 180)]
    public void Overturned_riders_get_upright_by_accelerating(string type, float angle)
    {
        using Play play = RidingLevel.Start();
        CarVehicle vehicle = TakeVehicle(play, type);
        play.Hold(Key.Space, 0.05);
        play.Wait(0.5);
        vehicle.Object.RotateAround(vehicle.MainRb.Object.Position, angle);
        vehicle.Object.Position += new Vector2(0, 2);
        vehicle.LoadStickPose(Player, Player.physicsController, vehicle.Poses[0]);
        play.Wait(2);
        Assert.True(vehicle.MainRb.Object.Up.Y < 0.5f);
        play.Hold(Key.Right, 4);   // long enough to get upright again
        AssertDrives(play, vehicle);
    }

    [Fact]
    public void Vehicles_that_rear_up_at_a_wall_fall_over_before_getting_upright()
    {
        using Play play = RidingLevel.Start();
        CarVehicle motorcycle = TakeVehicle(play, "Motorcycle_0");
        LevelObjectFactory.Spawn<Collider>("Block", motorcycle.MainRb.Object.Position + new Vector2(12, 0)).Object.Scale = new(1, 8);
        play.Hold(Key.Space, 0.05);
        play.Press(Key.Right);
        play.Until(() => motorcycle.MainRb.Object.Up.Y < -0.5f);
        play.Until(() => motorcycle.MainRb.Object.Up.Y > 0.9f, within: 3);
    }

    [Fact]
    public void Vehicles_rolling_over_in_water_are_not_snapped_upright()
    {
        using Play play = RidingLevel.Start();
        CarVehicle bike = TakeVehicle(play, "Bike_0");
        play.Hold(Key.Space, 0.05);
        LevelObjectFactory.Spawn<Water>("Water", new(0, 50)).Object.Scale = new(4);
        bike.Object.Position += new Vector2(0, 50);
        bike.LoadStickPose(Player, Player.physicsController, bike.Poses[0]);
        play.Press(Key.Right);
        for (int frame = 0; frame < 480; frame++)
        {
            float angle = bike.MainRb.Object.ScreenAngle;
            play.Frames(1);
            Assert.InRange(Geometry.NormalizeAngle(bike.MainRb.Object.ScreenAngle - angle), -45, 45);
        }
    }

    [Fact]
    public void Figures_let_go_of_bars_when_they_get_on()
    {
        using Play play = RidingLevel.Start();
        CarVehicle vehicle = TakeVehicle(play, "Scooter_0");
        play.SetOffAndGetOff();
        play.Wait(1);
        StageLevel.DropPlayer(vehicle.MainRb.Object.Position + new Vector2(0, 3));
        vehicle.TryInteract(new() { Actor = Player });
        LevelObjectFactory.Spawn<Collider>("GrabRod", Player.physicsController.grabLimbs[0].grabPoint.Position);
        play.Wait(0.3);
        Assert.Same(vehicle, Player.CurrentVehicle);
        Assert.False(Player.physicsController.isHanging);
    }

    [Fact]
    public void Trapezes_do_not_attract_riders()
    {
        using Play play = RidingLevel.Start();
        play.Hold(Key.Space, 0.05);
        play.Wait(1);
        Vector2 handPosition = GetHandPosition();
        LevelObjectFactory.Spawn<Trapeze>("Trapeze", handPosition + new Vector2(0.3f, 6)).Hold(0);
        play.Wait(1);
        Assert.InRange(Vector2.Distance(handPosition, GetHandPosition()), 0, 0.05f);

        static Vector2 GetHandPosition() => Player.physicsController.grabLimbs[0].grabPoint.Position;
    }

    static CarVehicle TakeVehicle(Play play, string type)
    {
        play.Wait(VehicleCommands.Take(type));
        play.Wait(1);
        return (CarVehicle)Player.CurrentVehicle!;
    }

    static void AssertDrives(Play play, CarVehicle vehicle)
    {
        float x = vehicle.MainRb.Object.Position.X;
        Assert.True(Player.GetLimb("head").GetTransform().Position.Y > vehicle.MainRb.Object.Position.Y + 0.8f);
        play.Hold(Key.Right, 1);
        Assert.Same(vehicle, Player.CurrentVehicle);
        Assert.True(vehicle.MainRb.Object.Position.X > x + 0.5f);
    }

    [Fact]
    public void Bicycles_leaning_on_a_wall_can_drive_away()
    {
        using Play play = RidingLevel.Start();
        CarVehicle bike = TakeVehicle(play, "Bike_0");
        play.SetOffAndGetOff();
        SceneObject wall = Assets.Get<Template>("Prefabs/Terrain/Default")!.Build();
        wall.Get<Terrain2D>()!.Points = [new(100, 5), new(101, 5), new(101, -1), new(100, -1)];
        Scenes.Active.Add(wall);
        bike.Object.RotateAround(bike.MainRb.Object.Position, -90);
        bike.Object.Position += new Vector2(101.05f, 0.1f) - bike.GetBounds().Low;
        play.Wait(0.25);
        StageLevel.DropPlayer(bike.MainRb.Object.Position + new Vector2(2, 1));
        bike.TryInteract(new() { Actor = Player });
        play.Wait(1);
        AssertDrives(play, bike);
    }

    [Fact]
    public void Unknown_joint_types_in_poses_are_ignored()
    {
        using Play play = RidingLevel.StartOnFoot();
        VehiclePose pose = Jeep.Poses[0];
        pose.Limbs[0].JointsData.Insert(0, new() { ConnectedBodyPath = pose.Limbs.SelectMany(static limb => limb.JointsData).First().ConnectedBodyPath });
        play.GetOn(Jeep);
        play.Wait(1);
        Assert.True(Jeep.IsMounted);
    }

    [Theory]
    [InlineData("returns", false)]
    [InlineData("returns while he gets on", false)]
    [InlineData("dies", true)]
    [InlineData("dies while he gets on", false)]
    [InlineData("loses the vehicle", false)]
    [InlineData("finds no pose", false)]
    [InlineData("wins", true)]
    public void Player_has_the_right_controls_after_a_ride(string ending, bool staysOn)
    {
        using Play play = RidingLevel.StartOnFoot();
        CarVehicle jeep = Jeep;
        Vector2 location = jeep.MainRb.Object.Position;
        play.GetOn(jeep);
        if (ending == "finds no pose")
        {
            jeep.Poses.Clear();
            jeep.MountStick(Player, pose: null);
        }
        else if (ending.Contains("gets on"))
        {
            jeep.Dismount();
            StageLevel.DropPlayer(location + new Vector2(-1.5f, 1.5f));
            jeep.TryInteract(new() { Actor = Player });
        }
        else
        {
            play.Press(Key.Right);
            play.Wait(0.5);
            Assert.True(jeep.Gas);
        }
        bool returns = ending.StartsWith("returns");
        if (returns)
            GameSystem.inst.ReturnToCheckpoint();
        else if (ending.StartsWith("dies"))
            Player.Die();
        else if (ending == "wins")
            GameSystem.inst.ForceFinishGame(GameResult.Win);
        else if (ending == "loses the vehicle")
            jeep.Object.Destroy();
        play.Wait(0.2);
        Assert.Equal((staysOn, false), (jeep.IsMounted, jeep.Gas));
        Assert.Equal(returns ? typeof(StageScreen_Vehicle) : ending == "wins" ? typeof(VehicleControlScreen_Car) : typeof(ControlScreen_Ragdoll), GameplayUI.inst.CurrentScreen!.GetType());
        if (returns)
            Assert.InRange(Vector2.Distance(location, jeep.MainRb.Object.Position), 0, 0.1f);
    }

    [Fact]
    public void Wrecks_in_water_drive_again_after_a_restart()
    {
        using Play play = RidingLevel.StartOnFoot();
        CarVehicle jeep = Jeep;
        jeep.TakeDamage(new BaseDamageArgs { damage = jeep.Health });
        var water = LevelObjectFactory.Spawn<Water>("Water", jeep.MainRb.Object.Position);
        play.Wait(0.5);
        water.Object.Destroy();
        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(1);
        Assert.All(jeep.Wheels, static wheel => Assert.Equal(Wheel.SpinDrag, wheel.Rb.SpinDrag));
    }
}
