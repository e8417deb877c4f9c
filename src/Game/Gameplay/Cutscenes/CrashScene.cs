using Mirevale.Effects.Bursts;
using Mirevale.Stick.Skins;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>Two bandits carry off the friend, and the one with the hat lifts the duck to the sun. Where everything is, and when, stands in its clips.</summary>
static class CrashScene
{
    [Template("Prefabs/Cutscenes/Crash")]
    static SceneObject Build()
    {
        var scene = new CutsceneHelper { Animator = new() { Motions = Assets.Get<MotionSet>("Cutscenes/Crash") }, AnimationEventListener = new(), View = new(), PlayerLegPinPoint = new() { Kinematic = true } };
        scene.Root = new("scene", active: false)
        {
            scene.Animator, scene.AnimationEventListener, new SceneSounds(), new SceneObject("view") { scene.View },
            new SceneObject("pin")
            {
                scene.PlayerLegPinPoint, Liana(0.34f, "#231942", -3), Liana(0.2f, "#2F8F52", -2), new SceneObject("cuff") { Picture("Props/crash#cuff", 160) },
            },
            new SceneObject("bush") { Picture("Worlds/terrain-jungle#bush", 170) },
            new SceneObject("leaves", active: false) { ParticleParts.Bits("flap", 16, ParticleSource.Cone(150), new(0.15f, 0.35f), "#58B95A", "#2F8F52", "#B4E56E") },
            SceneParts.Truck(),
            Actor.Build("first", SkinType.Enemy_Jungle_0, 0), Actor.Build("second", SkinType.Enemy_Jungle_1, 200), Actor.Build("friend", SkinType.Friend_0, 400),
            Actor.Build("hat", SkinType.Boss_0, 600, SceneParts.BossSize),
            new SceneObject("rays") { Picture("Menus/ceremony#rays", -72) },
            new SceneObject("duck") { Picture("Props/golden-duck#sit", 800) },
            new SceneObject("night", at: new(4.6f, 8.7f))
            {
                new LineVisual { Points = [new(-20, 0), new(20, 0)], Width = 20, Color = Paint.Ink, Order = 900 },
                Eyes("left"), Eyes("right"), Eyes("low"), new SceneObject("flare") { Picture("Props/crash#flare", 901) },
            },
        };
        return new("CrashScene") { scene, scene.Root };
    }

    static SceneObject Eyes(string name) => new(name) { Picture("Props/crash#eyes-up", 902) };

    static LineVisual Liana(float width, string color, int order) => new() { Points = [default, new(0.1f, 1.2f), new(0, 2.6f), new(-0.1f, 9)], Width = width, Color = Color.Parse(color), Order = order };
}
