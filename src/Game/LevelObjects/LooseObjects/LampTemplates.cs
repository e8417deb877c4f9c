using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>Creates ceiling lamps the player can drop on enemies.</summary>
static class LampTemplates
{
    const int Order = -35;

    [Template("Prefabs/LevelObjects/MirrorBall")]
    static SceneObject BuildMirrorBall() => BuildLamp("mirror-ball", cordLength: 0.25f, Shape.Circle(0.44f, new(0, -0.48f)));

    [Template("Prefabs/LevelObjects/Chandelier")]
    static SceneObject BuildChandelier() => BuildLamp("chandelier", cordLength: 0.1f, Shape.Box(1.8f, 0.7f, new(0, -0.5f)));

    [Template("Prefabs/LevelObjects/NeonLamp")]
    static SceneObject BuildNeonLamp() => BuildLamp("neon", cordLength: 0.3f, Shape.Box(1.7f, 0.4f, new(0, -0.2f)));

    static SceneObject BuildLamp(string picture, float cordLength, Shape shape)
    {
        SceneObject lamp = HangingObject.Build("Lamp", mass: 20, cordLength, Order - 1, CreatePicture("Props/tower#" + picture, Order), new Collider(shape), CreateImpactSound("HitMetal"));
        HangingObject hangingObject = lamp.Get<HangingObject>()!;
        (hangingObject.BreakEffect, hangingObject.BreakSound) = ("Glass", GetEffectSound("GlassBurst"));
        return lamp;
    }
}
