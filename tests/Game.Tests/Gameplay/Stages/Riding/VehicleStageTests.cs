using Mirevale.Data.Saving;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Stages.Riding;
using Mirevale.Hud;
using Mirevale.Hud.Stages.Riding;
using Mirevale.Hud.Vehicles;
using Mirevale.Tests.Equipment.Vehicles;

namespace Mirevale.Tests.Gameplay.Stages.Riding;

public class VehicleStageTests
{
    static VehicleStageController Stage => Scenes.First<VehicleStageController>()!;

    [Fact]
    public void Players_choose_a_pose_and_drive_off()
    {
        using Play play = RidingLevel.Start();
        AssertIsWaiting();
        int poses = Stage.Vehicle!.Poses.Count;
        for (int pose = 1; pose <= poses; pose++)
        {
            play.Hold(Key.Q, 0.05);
            play.Wait(0.15);
            AssertIsWaiting();
            Assert.Equal(pose % poses, Game.DataController.GetVehicleData(VehicleType.Motorcycle_0).PoseIndex);
        }
        play.Hold(Key.Space, 0.05);
        Assert.Equal((GameState.Gameplay, ""), (GameSystem.inst.State, StageLevel.CurrentStageName));
        Assert.IsType<VehicleControlScreen_Car>(GameplayUI.inst.CurrentScreen);
        play.Hold(Key.Space, 1);
        Assert.InRange(Stage.Vehicle.MainRb.Velocity.X, 3, 40);
    }

    [Fact]
    public void The_view_is_steady_while_choosing_a_pose()
    {
        using Play play = RidingLevel.Start();
        play.Wait(2);
        float size = CameraFollow.inst!.cam.Size;
        play.Hold(Key.Q, 0.05);
        for (int i = 0; i < 30; i++, play.Frames(1))
            Assert.Equal(size, CameraFollow.inst.cam.Size, 0.1f);
    }

    [Fact]
    public void The_chosen_pose_is_saved()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { Scene = "Test_Riding", DataFolder = Files.Data, DeveloperMode = true };
        using (Play play = StageLevel.Start(options))
            play.Hold(Key.Q, 0.05);
        using Play secondPlay = StageLevel.Start(options);
        Assert.Equal(1, Game.DataController.GetVehicleData(VehicleType.Motorcycle_0).PoseIndex);
    }

    /// <summary>Players can change the saved pose, but a vehicle that belongs to the level stays the same.</summary>
    [Fact]
    public void Vehicles_placed_in_the_level_are_never_replaced()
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
            Assert.Same(jeep, StageLevel.Player.CurrentVehicle);
            Assert.Equal(1, RidingLevel.ControlScreenCount);
        }
    }

    /// <summary>The saved vehicle and pose may come from another version of the game and no longer exist.</summary>
    [Theory]
    [InlineData("vehicle.Bike_0", 0, VehicleType.Bike_0)]
    [InlineData("vehicle.Bike_0", -5, VehicleType.Bike_0)]
    [InlineData("vehicle.Bike_0", 99, VehicleType.Bike_0)]
    [InlineData("vehicle.Submarine_0", 0, VehicleType.Motorcycle_0)]
    public void Players_ride_the_vehicle_they_have_equipped(string product, int pose, VehicleType expected)
    {
        using Play play = RidingLevel.Start();
        DataContainerController_Game data = Game.DataController;
        data.GetShopData(ProductType.Vehicle)!.Model.SelectedProductIds = [product];
        data.GetVehicleData(expected).PoseIndex = pose;
        Stage.OnShopClosed();
        play.Wait(0.2);
        AssertIsWaiting();
        Assert.Equal(expected, Stage.Vehicle!.Info.Type);
        Assert.InRange(data.GetVehicleData(expected).PoseIndex, 0, Stage.Vehicle.Poses.Count - 1);
    }

    static void AssertIsWaiting()
    {
        Assert.Equal((GameState.BeforeGameplay, 0, 1), (GameSystem.inst.State, LevelController.instance.StagesLeftThisRound, RidingLevel.ControlScreenCount));
        Assert.IsType<StageScreen_Vehicle>(GameplayUI.inst.CurrentScreen);
        Assert.Same(Stage.Vehicle, StageLevel.Player.CurrentVehicle);
    }
}
