using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>Short opening cutscenes that show the player's surroundings. Their origin is the ground below the player.</summary>
static class EstablishingShotTemplates
{
    /// <summary>Shows the captured friend and the sleeping boss, who are both part of the level itself.</summary>
    [Template("Prefabs/Cutscenes/Guard")]
    static SceneObject BuildGuardScene() => CreateOpening("Guard", []);

    /// <summary>Shows the truck breaking through the level's palisade, and the boss on its roof putting on his hat.</summary>
    [Template("Prefabs/Cutscenes/Wakes")]
    static SceneObject BuildWakingScene() => CreateOpening("Wakes",
    [
        CutsceneParts.CreateTruck(), CutsceneParts.CreateBossWithoutHat(), CutsceneParts.CreateHat(),
        .. Enumerable.Range(0, 7).Select(static i => new SceneObject($"stake{i}") { CreatePicture("Props/boss-road#stake", 900) }),
    ]);

    static SceneObject CreateOpening(string name, SceneObject[] props)
    {
        var scene = new OpeningCutscene { Animator = new() { Motions = Assets.Get<MotionSet>("Cutscenes/" + name) }, AnimationEventListener = new(), View = new() };
        scene.Root = new("scene", active: false) { scene.Animator, scene.AnimationEventListener, new CutsceneSounds(), new SceneObject("view") { scene.View } };
        foreach (SceneObject prop in props)
            scene.Root.Add(prop);
        return new(name) { scene, scene.Root };
    }
}
