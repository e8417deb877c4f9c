using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Stages.Riding;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;
using Kind = Mirevale.Equipment.Vehicles.VehicleType;

namespace Mirevale.Maps.ObjectTypes.Stages;

/// <summary>A stage where the player starts in a vehicle.</summary>
public class MO_VehicleStage : MapObject
{
    const float RaycastHeight = 0.5f,   // metres above the flag, where the search for the ground begins
        MaxGroundDistance = 1000;   // metres

    public VehicleStageController Stage;
    public SpriteVisual Preview;   // shows the vehicle in the editor

    public PropertyEnum VehicleType { get; private set; }   // "Any" stands for the vehicle the player has equipped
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

    /// <summary>Moves the flag to the ground below the vehicle, because a vehicle placed in mid-air falls.</summary>
    public override void OnStartGame()
    {
        base.OnStartGame();
        SceneObject flag = Stage.stageFlag.Object;
        if (Stage.Vehicle is { MainRb.Kinematic: false } && Physics.Raycast(flag.Position + new Vector2(0, RaycastHeight), -Vector2.UnitY, MaxGroundDistance, Layers.CreateSet("ground"), out RayHit ground))
            flag.Position = ground.Point;
    }

    /// <summary>Replaces the preview with the vehicle itself, which is already there at the start of the map.</summary>
    public override void OnEditorScreenshotMode(bool enable)
    {
        base.OnEditorScreenshotMode(enable);
        if (enable)
            Stage.GenerateVehicle();
        else
            Stage.Vehicle?.Object.Destroy();
    }

    protected override void OnInit()
    {
        base.OnInit();
        VehicleType = CreateProperty(new PropertyEnum("VehicleType", Kind.Any,
            [.. Game.contentManager.VehicleInfos.Where(static info => info.CanBeUsedInMapEditor).Select(static info => (Enum)info.Type)]));
        StartImmediately = CreateProperty(new PropertyBool("StartImmediately", false));
    }
}
