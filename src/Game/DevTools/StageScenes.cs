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
        [MapObjectType.RunStage] = static () => Scene(Hero("run", 0.1f)),
        [MapObjectType.JumpStage] = static () => Scene(Hero("hang_to_run", 0), Ground()),
        [MapObjectType.LadderStage] = static () => Scene(Hero("climb_ladder_0", 0.2f), Ladder()),
        [MapObjectType.RagdollStage] = static () => Scene(Hero("stunt_stretch_0", 0.5f, turn: -140)),
        [MapObjectType.VehicleStage] = Rider,
        [MapObjectType.FunCannon] = static () => Assets.Get<Template>("Prefabs/Vehicles/Cannon_0")!.Create(),
    };

    static SceneObject Scene(params SceneObject[] things)
    {
        var scene = new SceneObject("scene");
        Scenes.Active.Add(scene);
        foreach (SceneObject thing in things)
            scene.Add(thing);
        return scene;
    }

    /// <summary>At one moment of a clip.</summary>
    static SceneObject Hero(string clip, float phase, float turn = 0)
    {
        SController hero = Hero();
        hero.animationController.HoldPose(clip, phase);
        hero.Object.Angle = turn;
        return hero.Object;
    }

    static SController Hero()
    {
        var hero = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>();
        hero.Skin.Value = Assets.Get<SkinInfo>("Content/SkinInfos/Civilian");
        hero.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right });
        return hero;
    }

    static SceneObject Ground() => new("ground", at: new(0.85f, 0.62f)) { LevelParts.Picture("Props/crate", -50) };

    static SceneObject Ladder() => new("ladder", at: new(0.42f, -1.1f)) { LevelParts.TiledPicture("Props/ladder#unit", -70, new(0.96f, 2.25f)) };

    static SceneObject Rider()
    {
        var vehicle = Assets.Get<Template>("Prefabs/Vehicles/Motorcycle_0")!.Create<Vehicle>();
        SController hero = Hero();
        hero.animationController.EnableAnimator(false);
        vehicle.LoadStickPose(hero, vehicle.Poses[0]);
        return Scene(vehicle.Object, hero.Object);
    }
}
