using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Maps.Objects;
using Mirevale.Stick.Skins;

namespace Mirevale.DevTools;

/// <summary>What a player does on a stage, for its icon: the stage itself is hardly more than a flag.</summary>
static class StageScenes
{
    public static readonly IReadOnlyDictionary<MapObjectType, Func<SceneObject>> All = new Dictionary<MapObjectType, Func<SceneObject>>
    {
        [MapObjectType.RunStage] = static () => CreateScene(CreateHero("run", 0.1f)),
        [MapObjectType.JumpStage] = static () => CreateScene(CreateHero("hang_to_run", 0), CreateGround()),
        [MapObjectType.LadderStage] = static () => CreateScene(CreateHero("climb_ladder_0", 0.2f), CreateLadder()),
        [MapObjectType.RagdollStage] = static () => CreateScene(CreateHero("stunt_stretch_0", 0.5f, turn: -140)),
        [MapObjectType.VehicleStage] = CreateRider,
        [MapObjectType.FunCannon] = static () => Assets.Get<Template>("Prefabs/Vehicles/Cannon_0")!.Create(),
    };

    static SceneObject CreateScene(params SceneObject[] things)
    {
        var scene = new SceneObject("scene");
        Scenes.Active.Add(scene);
        foreach (SceneObject thing in things)
            scene.Add(thing);
        return scene;
    }

    /// <summary>At one moment of a clip.</summary>
    static SceneObject CreateHero(string clip, float phase, float turn = 0)
    {
        SController hero = CreateHero();
        hero.animationController.HoldPose(clip, phase);
        hero.Object.Angle = turn;
        return hero.Object;
    }

    static SController CreateHero()
    {
        var hero = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>();
        hero.Skin.Value = Assets.Get<SkinInfo>("Content/SkinInfos/Civilian");
        hero.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right });
        return hero;
    }

    static SceneObject CreateGround() => new("ground", at: new(0.85f, 0.62f)) { LevelParts.Picture("Props/crate", -50) };

    static SceneObject CreateLadder() => new("ladder", at: new(0.42f, -1.1f)) { LevelParts.TiledPicture("Props/ladder#unit", -70, new(0.96f, 2.25f)) };

    static SceneObject CreateRider()
    {
        var vehicle = Assets.Get<Template>("Prefabs/Vehicles/Motorcycle_0")!.Create<Vehicle>();
        SController hero = CreateHero();
        hero.animationController.EnableAnimator(false);
        vehicle.LoadStickPose(hero, vehicle.Poses[0]);
        return CreateScene(vehicle.Object, hero.Object);
    }
}
