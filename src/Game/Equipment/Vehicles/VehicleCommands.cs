using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Riding;

namespace Mirevale.Equipment.Vehicles;

/// <summary>Script commands for the player's vehicle.</summary>
static class VehicleCommands
{
    /// <summary>Equips a vehicle, even one that isn't for sale. If the level has a stage for vehicles, the player returns there with it.</summary>
    [Command("vehicle.take")]
    internal static Task Take(string type)
    {
        VehicleInfo vehicle = Assets.Get<VehicleInfo>("Content/VehicleInfos/" + type) ?? throw new PlayFailedException($"There is no vehicle '{type}'.");
        ShopGroupController equippedVehicles = Game.DataController.GetShopData(ProductType.Vehicle)!;
        equippedVehicles.Clear();
        equippedVehicles.Add([vehicle.ProductId]);
        if (!LevelController.instance.Exists() || Scenes.First<VehicleStageController>() is not { } stage)
            return Task.CompletedTask;
        LevelController.instance.SetCheckpointStage(stage);
        return LevelController.instance.ReturnToStartStage();
    }
}
