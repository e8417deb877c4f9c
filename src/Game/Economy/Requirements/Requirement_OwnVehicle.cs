using Mirevale.Data.AssetRefs;
using Mirevale.Economy.Store;
using Mirevale.Equipment.Vehicles;

namespace Mirevale.Economy.Requirements;

public class Requirement_OwnVehicle : Requirement
{
    /// <summary>Whether any vehicle will do. Otherwise, the player needs a vehicle of the given <see cref="Type"/>.</summary>
    public bool Any;
    public VehicleType Type;

    public override RequirementCheckResult Check()
    {
        List<VehicleInfo> candidates = [.. Game.contentManager.VehicleInfos.Where(vehicle => Any ? vehicle.Type is not (VehicleType.Any or VehicleType.None) : vehicle.Type == Type)];
        if (candidates.Exists(static vehicle => Game.DataController.GetProductData(vehicle.ProductId) is { State: ShopProductState.Unlocked }))
            return new() { Success = true };
        if (Any)
            return new() { Message = Game.Localization.Get("LevelRequirement.Message.OwnVehicle.Any"), MessageImage = MAssets.GetSprite("ShopIcons/AnyVehicle") };
        return candidates is [var wanted, ..]
            ? new() { Message = string.Format(Game.Localization.Get("LevelRequirement.Message.OwnVehicle"), Game.Localization.Get(wanted.ProductNameLKey)), MessageImage = wanted.Icon }
            : new();
    }
}
