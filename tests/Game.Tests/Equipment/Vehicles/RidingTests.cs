using Mirevale.Effects;
using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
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
    static CarVehicle Jeep => Rides.Find<CarVehicle>("Jeep");
    static SController Player => Rides.Player;

    [Fact]
    public void One_gets_on_and_off_as_often_as_one_likes()
    {
        using Play play = Rides.BeginOnFoot();
        StagePlay.Drop(Jeep.GetBounds().Low + new Vector2(-3.5f, 1));
        play.Wait(0.2);
        Assert.False(Rides.UseButton.Object.ActiveInScene);

        play.GetOn(Jeep);
        (int, int, int) after = default;
        for (int ride = 1; ride <= 20; ride++)
        {
            play.Hold(ride % 2 == 0 ? Key.Left : Key.Right, 0.1);
            play.Hold(Key.E, 0.05);
            Assert.Equal((false, 0), (Player.IsMountedOnVehicle, Rides.ControlScreens));
            play.GetOn(Jeep);
            play.Wait(2);
            if (ride == 1)
                after = Count();
        }
        Assert.Equal(after, Count());

        static (int, int, int) Count() => (GameCommands.ObjectCount, GameCommands.ListenerCount, Rides.ControlScreens);
    }

    /// <summary>He sits there again when the player begins anew.</summary>
    [Fact]
    public void A_level_can_seat_a_figure_on_a_vehicle()
    {
        using Play play = Rides.Begin();
        var scooter = Rides.Find<CarVehicle>("Scooter");
        for (int attempt = 0; attempt < 2; attempt++)
        {
            play.Wait(1);
            Assert.False(scooter.Stick!.IsPlayer);
            Assert.InRange(Vector2.Distance(scooter.GetBounds().Center, scooter.Stick.GetCurrentRootT().Position), 0, 1);
            scooter.SetSpeed(new(10, 0));
            play.Wait(0.5);
            GameSystem.inst.ForgiveFall();
        }
    }

    [Fact]
    public void Nobody_shoots_at_who_has_yet_to_drive_off()
    {
        using Play play = Rides.Begin();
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
    public void Two_presses_in_one_frame_get_him_on_once()
    {
        using Play play = Rides.BeginOnFoot();
        StagePlay.Drop(Jeep.Object.Position + new Vector2(-1.5f, 1.5f));
        play.Wait(0.4);
        foreach (bool press in new[] { true, false, true, false })
            Rides.UseButton.IsPressed.Value = press;
        play.Wait(0.1);
        Assert.Equal((true, 1, false), (Jeep.IsMounted, Rides.ControlScreens, Rides.UseButton.Object.ActiveInScene));
        Assert.Empty(Player.physicsController.InteractablesNearby.List);
    }

    [Fact]
    public void Nobody_is_offered_a_wreck()
    {
        using Play play = Rides.BeginOnFoot();
        Jeep.TakeDamage(new BaseDamageArgs { damage = Jeep.Health });
        play.Wait(1);
        StagePlay.Drop(Jeep.MainRb.Object.Position + new Vector2(-1.5f, 1.5f));
        play.Wait(0.4);
        Assert.False(Rides.UseButton.Object.ActiveInScene);
    }

    /// <summary>On foot he would be told to get up.</summary>
    [Fact]
    public void Whoever_sits_in_a_car_that_gets_no_further_is_told_to_try_again_just_before_a_flag_too()
    {
        using Play play = Rides.BeginOnFoot();
        play.GetOn(Jeep);
        GameSystem.inst.Flags[0].Object.Position = Player.GetCurrentRootT().Position + new Vector2(8, -0.8f);
        play.Until(static () => GameplayUI.inst.StuckAdvisor.Hint.ActiveInScene, within: 4);
    }

    [Fact]
    public void After_a_look_at_anything_the_driver_sees_as_much_as_before()
    {
        using Play play = Rides.BeginOnFoot();
        play.GetOn(Jeep);
        play.Wait(1);
        EffectsManager.instance.ActionMomentEffect(Jeep.MainRb.Object, camSize: 3);
        play.Wait(0.5);
        Assert.InRange(CameraFollow.inst!.cam.Size, 3, 4);
        play.Wait(4);
        Assert.Equal(Jeep.CameraArgs.CamSize, CameraFollow.inst.cam.Size, tolerance: 0.1);

        SceneObject gone = Scenes.Active.Add(new("gone"));
        foreach (Action end in (Action[])[CameraFollow.inst.StopTempFollow, gone.Destroy])
        {
            CameraFollow.inst.TempFollow(new() { target = gone });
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

    /// <summary>Whether he is shocked, or flew by a cheat until he got on.</summary>
    [Fact]
    public void Nothing_takes_a_rider_out_of_the_pose_of_his_seat()
    {
        using Play play = Rides.BeginOnFoot();
        play.GetOn(Jeep);
        play.Wait(0.5);
        float[] seated = Pose();
        Player.physicsController.physicsLimbs[0].TakeDamage(new ElectricityDamageArgs { damage = 5, stunTime = 0.5f });
        play.Wait(0.3);
        Assert.Equal(seated, Pose());
        play.Wait(3);
        Assert.Equal(seated, Pose());

        play.Hold(Key.E, 0.05);
        CheatsData cheats = Game.DataController.GetCheats();
        (cheats.Enabled, cheats.Fly) = (true, true);
        play.Hold(Key.Up, 0.3);
        Assert.True(GameplayUI.inst.RagdollControls.IsFlying);
        Jeep.TryInteract(new() { Actor = Player });
        play.Wait(0.5);
        Assert.Equal((true, false), (Jeep.IsMounted, GameplayUI.inst.RagdollControls.IsFlying));
        Assert.Equal(seated, Pose());

        static float[] Pose() => [.. Player.animationController.animationLimbs.Select(static limb => limb.t.LocalAngle)];
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_shocked_as_he_sets_off_on_his_skateboard_rides_on(bool beforeHeGetsOn)
    {
        using Play play = Rides.Begin();
        play.Wait(VehicleCommands.Take("Skate_0"));
        play.Wait(1);
        var board = (Vehicle)Player.CurrentVehicle!;
        if (beforeHeGetsOn)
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
        if (!beforeHeGetsOn)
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
    public void Whoever_gets_on_a_vehicle_that_lies_on_its_back_drives_on(string kind, float turned, string place = "")
    {
        using Play play = Rides.Begin();
        CarVehicle vehicle = Take(play, kind);
        play.SetOffAndGetOff();
        play.Wait(1);
        Vector2 ground = vehicle.MainRb.Object.Position with { Y = 0 };
        if (place == "lift")
        {
            var lift = LevelObjectFactory.Put<MovingPlatform>("MovingPlatform", ground + new Vector2(0, 0.3f));
            (lift.localWaypoints, lift.speed) = ([default, new(0, 30)], 4);
        }
        else if (place == "low ceiling")
            LevelObjectFactory.Put<Collider>("Block", ground + new Vector2(0, 4.1f)).Object.Scale = new(8, 1);
        vehicle.Object.RotateAround(vehicle.MainRb.Object.Position, turned);
        vehicle.Object.Position += new Vector2(0, 0.7f - vehicle.GetBounds().Low.Y);
        play.Wait(1.5);
        Transform2D whole = vehicle.Object.LocalTransform;
        play.GetOn(vehicle);
        play.Wait(1);
        AssertDrives(play, vehicle);
        Assert.Equal(whole, vehicle.Object.LocalTransform);   // after a return its parts stand there again
    }

    [Theory]
    [InlineData("Skate_0", 120)]
    [InlineData("Wheelchair_0", 105)]
    [InlineData("Chair_0", 180)]
    [InlineData("Jeep_0", 180)]
    public void Whoever_falls_over_with_his_vehicle_gets_up_as_he_drives_on(string kind, float turned)
    {
        using Play play = Rides.Begin();
        CarVehicle vehicle = Take(play, kind);
        play.Hold(Key.Space, 0.05);
        play.Wait(0.5);
        vehicle.Object.RotateAround(vehicle.MainRb.Object.Position, turned);
        vehicle.Object.Position += new Vector2(0, 2);
        vehicle.LoadStickPose(Player, Player.physicsController, vehicle.Poses[0]);
        play.Wait(2);
        Assert.True(vehicle.MainRb.Object.Up.Y < 0.5f);
        play.Hold(Key.Right, 4);   // so long would anybody see him lie there
        AssertDrives(play, vehicle);
    }

    [Fact]
    public void Whoever_rears_up_at_a_wall_falls_over_before_he_gets_up()
    {
        using Play play = Rides.Begin();
        CarVehicle motorcycle = Take(play, "Motorcycle_0");
        LevelObjectFactory.Put<Collider>("Block", motorcycle.MainRb.Object.Position + new Vector2(12, 0)).Object.Scale = new(1, 8);
        play.Hold(Key.Space, 0.05);
        play.Press(Key.Right);
        play.Until(() => motorcycle.MainRb.Object.Up.Y < -0.5f);
        play.Until(() => motorcycle.MainRb.Object.Up.Y > 0.9f, within: 3);
    }

    [Fact]
    public void Whoever_rolls_over_in_water_comes_up_again_by_himself()
    {
        using Play play = Rides.Begin();
        CarVehicle bike = Take(play, "Bike_0");
        play.Hold(Key.Space, 0.05);
        LevelObjectFactory.Put<Water>("Water", new(0, 50)).Object.Scale = new(4);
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
    public void Whoever_gets_on_below_a_bar_keeps_his_hands_off_it()
    {
        using Play play = Rides.Begin();
        CarVehicle vehicle = Take(play, "Scooter_0");
        play.SetOffAndGetOff();
        play.Wait(1);
        StagePlay.Drop(vehicle.MainRb.Object.Position + new Vector2(0, 3));
        vehicle.TryInteract(new() { Actor = Player });
        LevelObjectFactory.Put<Collider>("GrabRod", Player.physicsController.grabLimbs[0].grabPoint.Position);
        play.Wait(0.3);
        Assert.Same(vehicle, Player.CurrentVehicle);
        Assert.False(Player.physicsController.isHanging);
    }

    [Fact]
    public void Whoever_sits_below_a_trapeze_isnt_drawn_to_it()
    {
        using Play play = Rides.Begin();
        play.Hold(Key.Space, 0.05);
        play.Wait(1);
        Vector2 hand = Hand();
        LevelObjectFactory.Put<Trapeze>("Trapeze", hand + new Vector2(0.3f, 6)).Hold(0);
        play.Wait(1);
        Assert.InRange(Vector2.Distance(hand, Hand()), 0, 0.05f);

        static Vector2 Hand() => Player.physicsController.grabLimbs[0].grabPoint.Position;
    }

    static CarVehicle Take(Play play, string kind)
    {
        play.Wait(VehicleCommands.Take(kind));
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
    public void Whoever_gets_on_a_bicycle_whose_wheels_lean_on_a_wall_drives_away_from_there()
    {
        using Play play = Rides.Begin();
        CarVehicle bike = Take(play, "Bike_0");
        play.SetOffAndGetOff();
        SceneObject wall = Assets.Get<Template>("Prefabs/Terrain/Default")!.Build();
        wall.Get<Terrain2D>()!.Points = [new(100, 5), new(101, 5), new(101, -1), new(100, -1)];
        Scenes.Active.Add(wall);
        bike.Object.RotateAround(bike.MainRb.Object.Position, -90);
        bike.Object.Position += new Vector2(101.05f, 0.1f) - bike.GetBounds().Low;
        play.Wait(0.25);
        StagePlay.Drop(bike.MainRb.Object.Position + new Vector2(2, 1));
        bike.TryInteract(new() { Actor = Player });
        play.Wait(1);
        AssertDrives(play, bike);
    }

    [Fact]
    public void A_pose_with_a_tie_of_an_unknown_kind_is_as_good()
    {
        using Play play = Rides.BeginOnFoot();
        VehiclePose pose = Jeep.Poses[0];
        pose.Limbs[0].JointsData.Insert(0, new() { ConnectedBodyPath = pose.Limbs.SelectMany(static limb => limb.JointsData).First().ConnectedBodyPath });
        play.GetOn(Jeep);
        play.Wait(1);
        Assert.True(Jeep.IsMounted);
    }

    /// <summary>Whatever happens while he gets on or rides, he has the controls that he needs.</summary>
    [Theory]
    [InlineData("returns", false)]
    [InlineData("returns while he gets on", false)]
    [InlineData("dies", true)]
    [InlineData("dies while he gets on", false)]
    [InlineData("loses the vehicle", false)]
    [InlineData("finds no pose", false)]
    [InlineData("wins", true)]
    public void A_ride_ends(string how, bool staysOn)
    {
        using Play play = Rides.BeginOnFoot();
        CarVehicle jeep = Jeep;
        Vector2 place = jeep.MainRb.Object.Position;
        play.GetOn(jeep);
        if (how == "finds no pose")
        {
            jeep.Poses.Clear();
            jeep.MountStick(Player, pose: null);
        }
        else if (how.Contains("gets on"))
        {
            jeep.Dismount();
            StagePlay.Drop(place + new Vector2(-1.5f, 1.5f));
            jeep.TryInteract(new() { Actor = Player });
        }
        else
        {
            play.Press(Key.Right);
            play.Wait(0.5);
            Assert.True(jeep.Gas);
        }
        bool returns = how.StartsWith("returns");
        if (returns)
            GameSystem.inst.ReturnToCheckpoint();
        else if (how.StartsWith("dies"))
            Player.Die();
        else if (how == "wins")
            GameSystem.inst.ForceFinishGame(GameResult.Win);
        else if (how == "loses the vehicle")
            jeep.Object.Destroy();
        play.Wait(0.2);
        Assert.Equal((staysOn, false), (jeep.IsMounted, jeep.Gas));
        Assert.Equal(returns ? typeof(StageScreen_Vehicle) : how == "wins" ? typeof(VehicleControlScreen_Car) : typeof(ControlScreen_Ragdoll), GameplayUI.inst.CurrentScreen!.GetType());
        if (returns)
            Assert.InRange(Vector2.Distance(place, jeep.MainRb.Object.Position), 0, 0.1f);
    }

    [Fact]
    public void A_wreck_that_fell_into_water_drives_again_after_a_return()
    {
        using Play play = Rides.BeginOnFoot();
        CarVehicle jeep = Jeep;
        jeep.TakeDamage(new BaseDamageArgs { damage = jeep.Health });
        var water = LevelObjectFactory.Put<Water>("Water", jeep.MainRb.Object.Position);
        play.Wait(0.5);
        water.Object.Destroy();
        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(1);
        Assert.All(jeep.Wheels, static wheel => Assert.Equal(Wheel.SpinDrag, wheel.Rb.SpinDrag));
    }
}
