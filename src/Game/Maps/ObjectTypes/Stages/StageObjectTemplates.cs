using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Climb;
using Mirevale.Gameplay.Stages.Enter;
using Mirevale.Gameplay.Stages.Jump;
using Mirevale.Gameplay.Stages.Ladder;
using Mirevale.Gameplay.Stages.Riding;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Maps.ObjectTypes.Markers;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Stages;

/// <summary>Where the player starts, and what he must reach.</summary>
static class StageObjectTemplates
{
    const string Folder = "Prefabs/Stages/";

    /// <summary>From the corner of the ground to whoever stands on it, and on to the flag.</summary>
    const float CornerToStage = 0.3f, StageToFlag = 1.2f;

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

    /// <summary>With the zone that takes the player into it.</summary>
    static SceneObject CreateRunStage()
    {
        SceneObject stage = Build("Run"), enter = Build("RunEnter");
        enter.Get<RunStageEnterTrigger>()!.targetStage = stage.Get<RunStageController>();
        stage.Add(enter);
        return stage;
    }

    /// <summary>The editor shows who will run there.</summary>
    static MO_RunStage SetUpRunStage(SceneObject stage)
    {
        SceneObject runner = new("runner", at: new(0, 1.08f), scale: new(1.75f), active: false) { LevelParts.Picture("Sprites/MapObjects/RunStage", EditorMarkers.Order) };
        stage.Add(runner);
        var controller = stage.Get<RunStageController>()!;
        SpriteVisual posts = controller.startFlag.GetInChildren<SpriteVisual>()!;
        (posts.Mode, posts.Size) = (SpriteMode.Framed, posts.LocalBounds.Size);
        return new() { Stage = controller, Posts = posts, EditorMarks = [runner] };
    }

    /// <summary>With the zone and with the ledge that take the player into it.</summary>
    static SceneObject CreateJumpStage()
    {
        SceneObject stage = Build("Jump"), enter = Build("JumpEnter"), ledge = Build("HangClimbJump");
        var controller = stage.Get<JumpStageController>()!;
        controller.stageFlag.Object.LocalPosition = new(StageToFlag, 0);
        enter.Get<JumpStageEnterTrigger>()!.targetStage = ledge.Get<HangClimbJump>()!.targetStage = controller;
        ledge.LocalPosition = new(-CornerToStage, 0);
        stage.Add(enter);
        stage.Add(ledge);
        return stage;
    }

    /// <summary>The editor shows where he lands, or what he catches.</summary>
    static MO_JumpStage SetUpJumpStage(SceneObject stage)
    {
        var kind = new MO_JumpStage
        {
            Stage = stage.Get<JumpStageController>()!, TriggerEnter = stage.GetInChildren<JumpStageEnterTrigger>()!.Object, GrabEnter = stage.GetInChildren<HangClimbJump>()!.Object,
        };
        var zone = new SceneObject("zone", at: new(0, EnterTemplates.ZoneSize.Y / 2), scale: EnterTemplates.ZoneSize / EditorMarkers.ZoneSize);
        kind.TriggerEnter.Add(zone);
        EditorMarkers.AddZoneMarker(zone, kind, "land", Palette.Tangerine);
        SceneObject grab = kind.GrabEnter.Add(EditorMarkers.CreatePin("grab", active: false));
        kind.EditorMarks = [.. kind.EditorMarks, grab];
        return kind;
    }

    /// <summary>The editor shows what will stand there.</summary>
    static MO_VehicleStage SetUpVehicleStage(SceneObject stage)
    {
        var kind = new MO_VehicleStage { Stage = stage.Get<VehicleStageController>()!, Preview = LevelParts.Picture("Sprites/ShopIcons#AnyVehicle", EditorMarkers.Order) };
        SceneObject preview = new("preview", at: new(0, 0.8f), scale: new(1.6f), active: false) { kind.Preview };
        stage.Add(preview);
        kind.EditorMarks = [preview];
        return kind;
    }

    /// <summary>On a stage, or nobody could start in it.</summary>
    static SceneObject CreateFunCannon()
    {
        SceneObject stage = Build("Vehicle"), cannon = Assets.Get<Template>("Prefabs/Vehicles/Cannon_0")!.Build();
        stage.Get<VehicleStageController>()!.PreSpawnedVehicle = cannon.Get<CannonVehicle>();
        stage.Add(cannon);
        return stage;
    }

    static SceneObject Build(string stage) => Assets.Get<Template>(Folder + stage)!.Build();
}
