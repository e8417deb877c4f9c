using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>Scenes that lead the view over what happens beside the player, before he can do anything. Their origin is the ground where he waits.</summary>
static class EstablishingShotTemplates
{
    /// <summary>Over his friend and the one with the hat, who stand and sleep in the level.</summary>
    [Template("Prefabs/Cutscenes/Guard")]
    static SceneObject Guard() => Opening("Guard", []);

    /// <summary>The truck bursts through the palisade of the level, and somebody on its roof puts on his hat.</summary>
    [Template("Prefabs/Cutscenes/Wakes")]
    static SceneObject Wakes() => Opening("Wakes",
    [
        CutsceneParts.Truck(), CutsceneParts.BossWithoutHat(), CutsceneParts.Hat(),
        .. Enumerable.Range(0, 7).Select(static i => new SceneObject($"stake{i}") { Picture("Props/boss-road#stake", 900) }),
    ]);

    static SceneObject Opening(string name, SceneObject[] props)
    {
        var scene = new OpeningCutscene { Animator = new() { Motions = Assets.Get<MotionSet>("Cutscenes/" + name) }, AnimationEventListener = new(), View = new() };
        scene.Root = new("scene", active: false) { scene.Animator, scene.AnimationEventListener, new CutsceneSounds(), new SceneObject("view") { scene.View } };
        foreach (SceneObject prop in props)
            scene.Root.Add(prop);
        return new(name) { scene, scene.Root };
    }
}
