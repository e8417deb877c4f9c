using Mirevale.Data.Saving;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Riding;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.Hud.Stages.Riding;
using Mirevale.Hud.Vehicles;
using Mirevale.Tests.Equipment.Vehicles;

namespace Mirevale.Tests.Gameplay.Stages.Riding;

public class VehicleStageTests
{
    static VehicleStageController Stage => Scenes.First<VehicleStageController>()!;

    [Fact]
    public void The_player_chooses_his_pose_and_drives_off()
    {
        using Play play = RidingLevel.Start();
        AssertWaits();
        int poses = Stage.Vehicle!.Poses.Count;
        for (int pose = 1; pose <= poses; pose++)
        {
            play.Hold(Key.Q, 0.05);
            play.Wait(0.15);
            AssertWaits();
            Assert.Equal(pose % poses, Game.DataController.GetVehicleData(VehicleType.Motorcycle_0).PoseIndex);
        }
        play.Hold(Key.Space, 0.05);
        Assert.Equal((GameState.Gameplay, ""), (GameSystem.inst.State, StagePlay.Stage));
        Assert.IsType<VehicleControlScreen_Car>(GameplayUI.inst.CurrentScreen);
        play.Hold(Key.Space, 1);
        Assert.InRange(Stage.Vehicle.MainRb.Velocity.X, 3, 40);
    }

    [Fact]
    public void The_view_rests_while_he_chooses_his_pose()
    {
        using Play play = RidingLevel.Start();
        play.Wait(2);
        float size = CameraFollow.inst!.cam.Size;
        play.Hold(Key.Q, 0.05);
        for (int i = 0; i < 30; i++, play.Frames(1))
            Assert.Equal(size, CameraFollow.inst.cam.Size, 0.1f);
    }

    [Fact]
    public void He_sits_the_same_way_next_time()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Scene = "Test_Riding", Data = Files.Data, DeveloperMode = true };
        using (Play play = StagePlay.Start(options))
            play.Hold(Key.Q, 0.05);
        using Play next = StagePlay.Start(options);
        Assert.Equal(1, Game.DataController.GetVehicleData(VehicleType.Motorcycle_0).PoseIndex);
    }

    /// <summary>And he keeps his pose for each kind.</summary>
    [Fact]
    public void A_vehicle_of_the_level_stays_the_same_one()
    {
        using Play play = RidingLevel.Start();
        var jeep = RidingLevel.Find<Vehicle>("Jeep");
        jeep.Poses = [jeep.Poses[0], jeep.Poses[0], jeep.Poses[0]];
        play.Hold(Key.Space, 0.05);
        (Stage.PreSpawnedVehicle, Stage.AnyVehicle) = (jeep, false);
        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(0.2);
        foreach (int pose in new[] { 1, 2, 0, 1 })
        {
            play.Hold(Key.Q, 0.05);
            play.Wait(0.15);
            Assert.Equal(pose, Game.DataController.GetVehicleData(VehicleType.Jeep_0).PoseIndex);
            Assert.Same(jeep, StagePlay.Player.CurrentVehicle);
            Assert.Equal(1, RidingLevel.ControlScreens);
        }
    }

    /// <summary>What is saved may be of another version.</summary>
    [Theory]
    [InlineData("vehicle.Bike_0", 0, VehicleType.Bike_0)]
    [InlineData("vehicle.Bike_0", -5, VehicleType.Bike_0)]
    [InlineData("vehicle.Bike_0", 99, VehicleType.Bike_0)]
    [InlineData("vehicle.Submarine_0", 0, VehicleType.Motorcycle_0)]
    public void He_sits_on_what_he_has_equipped(string product, int pose, VehicleType expected)
    {
        using Play play = RidingLevel.Start();
        DataContainerController_Game data = Game.DataController;
        data.GetShopData(ProductType.Vehicle)!.Model.SelectedProductIds = [product];
        data.GetVehicleData(expected).PoseIndex = pose;
        Stage.OnShopClosed();
        play.Wait(0.2);
        AssertWaits();
        Assert.Equal(expected, Stage.Vehicle!.Info.Type);
        Assert.InRange(data.GetVehicleData(expected).PoseIndex, 0, Stage.Vehicle.Poses.Count - 1);
    }

    static void AssertWaits()
    {
        Assert.Equal((GameState.BeforeGameplay, 0, 1), (GameSystem.inst.State, LevelController.instance.StagesLeftThisRound, RidingLevel.ControlScreens));
        Assert.IsType<StageScreen_Vehicle>(GameplayUI.inst.CurrentScreen);
        Assert.Same(Stage.Vehicle, StagePlay.Player.CurrentVehicle);
    }
}
