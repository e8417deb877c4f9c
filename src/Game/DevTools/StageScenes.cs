using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Maps.Objects;
using Mirevale.Stick.Skins;

namespace Mirevale.DevTools;

/// <summary>Builds the scenes for the stage icons in the map editor. They show what players do on a stage, because the stage itself is little more than a flag.</summary>
static class StageScenes
{
    public static readonly IReadOnlyDictionary<MapObjectType, Func<SceneObject>> All = new Dictionary<MapObjectType, Func<SceneObject>>
    {
        [MapObjectType.RunStage] = static () => CreateScene(CreateFigure("run", 0.1f)),
        [MapObjectType.JumpStage] = static () => CreateScene(CreateFigure("hang_to_run", 0), CreateGround()),
        [MapObjectType.LadderStage] = static () => CreateScene(CreateFigure("climb_ladder_0", 0.2f), CreateLadder()),
        [MapObjectType.RagdollStage] = static () => CreateScene(CreateFigure("stunt_stretch_0", 0.5f, angle: -140)),
        [MapObjectType.VehicleStage] = CreateRider,
        [MapObjectType.FunCannon] = static () => Assets.Get<Template>("Prefabs/Vehicles/Cannon_0")!.Create(),
    };

    static SceneObject CreateScene(params SceneObject[] items)
    {
        var scene = new SceneObject("scene");
        Scenes.Active.Add(scene);
        foreach (SceneObject item in items)
            scene.Add(item);
        return scene;
    }

    /// <summary>Creates a figure frozen at a point in a clip.</summary>
    static SceneObject CreateFigure(string clip, float phase, float angle = 0)
    {
        SController figure = CreateFigure();
        figure.animationController.HoldPose(clip, phase);
        figure.Object.Angle = angle;
        return figure.Object;
    }

    static SController CreateFigure()
    {
        var figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>();
        figure.Skin.Value = Assets.Get<SkinInfo>("Content/SkinInfos/Civilian");
        figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right });
        return figure;
    }

    static SceneObject CreateGround() => new("ground", position: new(0.85f, 0.62f)) { LevelParts.CreatePicture("Props/crate", -50) };

    static SceneObject CreateLadder() => new("ladder", position: new(0.42f, -1.1f)) { LevelParts.CreateTiledPicture("Props/ladder#unit", -70, new(0.96f, 2.25f)) };

    static SceneObject CreateRider()
    {
        var vehicle = Assets.Get<Template>("Prefabs/Vehicles/Motorcycle_0")!.Create<Vehicle>();
        SController figure = CreateFigure();
        figure.animationController.EnableAnimator(false);
        vehicle.LoadStickPose(figure, vehicle.Poses[0]);
        return CreateScene(vehicle.Object, figure.Object);
    }
}
