using Mirevale.Gameplay.View;
using Mirevale.LevelObjects.Loose;
using Mirevale.Ui.Audio;

namespace Mirevale.LevelObjects.Explosives;

static class ExplosiveTemplates
{
    /// <summary>All that can be moved or hurt.</summary>
    static readonly LayerSet Victims = Layers.Set("Default", "grabable", "stickman", "stickman-enemy", "stickman-ignore", "projectile");

    [Template("Prefabs/LevelObjects/ExplosiveBarrel")]
    static SceneObject Barrel() => Thing("Props/barrel-explosive", Shape.Box(0.84f, 1.2f), mass: 20, new ExplosiveBarrel
    {
        explosionDamage = 5, explosionForce = 12, explosionRadius = 6, explosionUpwardsModifier = 1.5f,
        explodeFromCollision = true, minCollisionImpulse = 20,
        explosionCameraShake = Shake("Medium"),
        Scrap = Assets.Get<Sprite>("FX/blast#scrap"),
    });

    static SceneObject Thing(string picture, Shape shape, float mass, Explosive explosive)
    {
        explosive.explosionMask = Victims;
        explosive.explosionAudioInfo = Assets.Get<AudioInfoSO>("Audio/Infos/Effects/BlastNear");
        return new(explosive.GetType().Name) { explosive, new StartsOver(), new Body { Mass = mass }, new Collider(shape), LevelParts.Picture(picture, -40) };
    }

    static CameraShakeArgs Shake(string preset) => Assets.Get<SO_CameraShakePreset>("Configs/CameraShakePresets/" + preset)!.Args;
}
