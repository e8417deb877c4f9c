using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Climb;
using Mirevale.Gameplay.Stages.Enter;
using Mirevale.Gameplay.Stages.Jump;
using Mirevale.Gameplay.Stages.Ladder;
using Mirevale.Gameplay.Stages.Riding;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Maps.Objects;
using Mirevale.Maps.ObjectTypes.Markers;

namespace Mirevale.Maps.ObjectTypes.Stages;

/// <summary>Registers the stages players start from, and the flags they have to reach.</summary>
static class StageObjectTemplates
{
    const string Folder = "Prefabs/Stages/";

    const float EdgeDistance = 0.3f,   // metres from the edge of the ground to the figure
        FlagDistance = 1.2f;   // metres from the figure to the flag

    [AtStart]
    static void Register()
    {
        MapObjectTemplates.Add(MapObjectType.RunStage, CreateRunStage, SetUpRunStage);
        MapObjectTemplates.Add(MapObjectType.JumpStage, CreateJumpStage, SetUpJumpStage);
        MapObjectTemplates.Add(MapObjectType.LadderStage, static stage => new MO_LadderStage { Stage = stage.Get<LadderStageController>()! }, Folder + "Ladder");
        MapObjectTemplates.Add(MapObjectType.RagdollStage, static _ => new MO_Simple(), Folder + "Ragdoll");
        MapObjectTemplates.Add(MapObjectType.VehicleStage, SetUpVehicleStage, Folder + "Vehicle");
        MapObjectTemplates.Add(MapObjectType.FunCannon, CreateFunCannon, static stage => new MO_FunCannon { Cannon = stage.GetInChildren<CannonVehicle>()! });
        MapObjectTemplates.Add(MapObjectType.Flag, static _ => new MO_Simple(), "Prefabs/LevelObjects/GameFlag");
    }

    /// <summary>Creates a run-up, with the zone where figures enter it.</summary>
    static SceneObject CreateRunStage()
    {
        SceneObject stage = BuildStage("Run"), entrance = BuildStage("RunEnter");
        entrance.Get<RunStageEnterTrigger>()!.targetStage = stage.Get<RunStageController>();
        stage.Add(entrance);
        return stage;
    }

    /// <summary>Adds a sprite of a runner that is only visible in the editor.</summary>
    static MO_RunStage SetUpRunStage(SceneObject stage)
    {
        SceneObject runner = new("runner", position: new(0, 1.08f), scale: new(1.75f), active: false) { LevelParts.CreatePicture("Sprites/MapObjects/RunStage", EditorMarkers.Order) };
        stage.Add(runner);
        var controller = stage.Get<RunStageController>()!;
        SpriteVisual posts = controller.startFlag.GetInChildren<SpriteVisual>()!;
        (posts.Mode, posts.Size) = (SpriteMode.Framed, posts.LocalBounds.Size);
        return new() { Stage = controller, Posts = posts, Markers = [runner] };
    }

    /// <summary>Creates a jump stage with two ways onto it: a zone to land in and a ledge to grab.</summary>
    static SceneObject CreateJumpStage()
    {
        SceneObject stage = BuildStage("Jump"), entrance = BuildStage("JumpEnter"), ledge = BuildStage("HangClimbJump");
        var controller = stage.Get<JumpStageController>()!;
        controller.stageFlag.Object.LocalPosition = new(FlagDistance, 0);
        entrance.Get<JumpStageEnterTrigger>()!.targetStage = ledge.Get<HangClimbJump>()!.targetStage = controller;
        ledge.LocalPosition = new(-EdgeDistance, 0);
        stage.Add(entrance);
        stage.Add(ledge);
        return stage;
    }

    /// <summary>Adds markers for the zone and the ledge that are only visible in the editor.</summary>
    static MO_JumpStage SetUpJumpStage(SceneObject stage)
    {
        var mapObject = new MO_JumpStage
        {
            Stage = stage.Get<JumpStageController>()!, TriggerEntrance = stage.GetInChildren<JumpStageEnterTrigger>()!.Object, GrabEntrance = stage.GetInChildren<HangClimbJump>()!.Object,
        };
        var zone = new SceneObject("zone", position: new(0, StageEntranceTemplates.ZoneSize.Y / 2), scale: StageEntranceTemplates.ZoneSize / EditorMarkers.ZoneSize);
        mapObject.TriggerEntrance.Add(zone);
        EditorMarkers.AddZoneMarker(zone, mapObject, "land", Palette.Tangerine);
        SceneObject grabPin = mapObject.GrabEntrance.Add(EditorMarkers.CreatePin("grab", active: false));
        mapObject.Markers = [.. mapObject.Markers, grabPin];
        return mapObject;
    }

    /// <summary>Adds a sprite of the vehicle that is only visible in the editor.</summary>
    static MO_VehicleStage SetUpVehicleStage(SceneObject stage)
    {
        var mapObject = new MO_VehicleStage { Stage = stage.Get<VehicleStageController>()!, Preview = LevelParts.CreatePicture("Sprites/ShopIcons#AnyVehicle", EditorMarkers.Order) };
        SceneObject preview = new("preview", position: new(0, 0.8f), scale: new(1.6f), active: false) { mapObject.Preview };
        stage.Add(preview);
        mapObject.Markers = [preview];
        return mapObject;
    }

    /// <summary>Creates a cannon on a stage, because players can only start on a stage.</summary>
    static SceneObject CreateFunCannon()
    {
        SceneObject stage = BuildStage("Vehicle"), cannon = Assets.Get<Template>("Prefabs/Vehicles/Cannon_0")!.Build();
        stage.Get<VehicleStageController>()!.PreSpawnedVehicle = cannon.Get<CannonVehicle>();
        stage.Add(cannon);
        return stage;
    }

    static SceneObject BuildStage(string stageName) => Assets.Get<Template>(Folder + stageName)!.Build();
}
