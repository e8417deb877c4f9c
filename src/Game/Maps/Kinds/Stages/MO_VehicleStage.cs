using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Stages.Riding;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;
using Kind = Mirevale.Equipment.Vehicles.VehicleType;

namespace Mirevale.Maps.Kinds.Stages;

/// <summary>Has a vehicle ready.</summary>
public class MO_VehicleStage : MapObject
{
    public VehicleStageController Stage;

    /// <summary>Of the vehicle, for the editor.</summary>
    public SpriteVisual Preview;

    /// <summary>Any means whatever the player has chosen.</summary>
    public PropertyEnum VehicleType { get; private set; }
    public PropertyBool StartImmediately { get; private set; }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        VehicleInfo? info = Game.contentManager.VehicleInfos.Find(info => info.Type.Equals(VehicleType.Value));
        if (info is null or { Type: Kind.Any })
            Stage.SetAllowedVehicles_Any();
        else
            Stage.SetAllowedVehicles(info);
        Preview.Sprite = info?.Icon;
        Stage.StartImmediately = StartImmediately.Value;
    }

    protected override void OnInit()
    {
        base.OnInit();
        VehicleType = CreateProperty(new PropertyEnum("VehicleType", Kind.Any,
            [.. Game.contentManager.VehicleInfos.Where(static info => info.CanBeUsedInMapEditor).Select(static info => (Enum)info.Type)]));
        StartImmediately = CreateProperty(new PropertyBool("StartImmediately", false));
    }
}
