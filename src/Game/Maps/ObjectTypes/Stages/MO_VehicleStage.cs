using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Stages.Riding;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;
using Kind = Mirevale.Equipment.Vehicles.VehicleType;

namespace Mirevale.Maps.ObjectTypes.Stages;

/// <summary>Has a vehicle ready.</summary>
public class MO_VehicleStage : MapObject
{
    /// <summary>From so far above its foot down to the deepest ground.</summary>
    const float RaycastHeight = 0.5f, MaxGroundDistance = 1000;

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

    /// <summary>A vehicle that was placed in the air falls, and the flag stands where it lands.</summary>
    public override void OnStartGame()
    {
        base.OnStartGame();
        SceneObject flag = Stage.stageFlag.Object;
        if (Stage.Vehicle is { MainRb.Kinematic: false } && Physics.Raycast(flag.Position + new Vector2(0, RaycastHeight), -Vector2.UnitY, MaxGroundDistance, Layers.Set("ground"), out RayHit ground))
            flag.Position = ground.Point;
    }

    protected override void OnInit()
    {
        base.OnInit();
        VehicleType = CreateProperty(new PropertyEnum("VehicleType", Kind.Any,
            [.. Game.contentManager.VehicleInfos.Where(static info => info.CanBeUsedInMapEditor).Select(static info => (Enum)info.Type)]));
        StartImmediately = CreateProperty(new PropertyBool("StartImmediately", false));
    }
}
