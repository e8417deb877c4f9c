using Mirevale.Effects.Bursts;
using Mirevale.LevelObjects.Explosives;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Makes a car destructible: adds its health bar, explosion and wreck.</summary>
static class CarWreck
{
    public static void Add(CarFile file, CarVehicle car)
    {
        (car.Damagable, car.StartHealth, car.BulletHitAudioInfo) = (true, file.Health, GetEffectSound("HitMetal"));
        float top = file.Hull.Max(static point => point.Y);
        SceneObject body = car.MainRb.Object;
        car.Object.Add((car.Healthbar = UiKit.Healthbar(body, new(0, top + 1.4f))).Object);
        body.Add(car.DestroyedBodyRend = new SpriteVisual { Sprite = file.Wreck, Order = file.Order, Enabled = false });
        body.Add(car.DestroyedGroup = new("wreck smoke", position: new(0, top), active: false) { CreateSmoke() });
        body.Add(new SceneObject("tank", position: file.Center)
        {
            (car.ExplosionComponent = new()
            {
                LeavesWreck = true, explosionMask = ExplosiveTemplates.TargetLayers,
                explosionDamage = 3, explosionForce = 12, explosionRadius = 5, explosionUpwardsModifier = 1.5f,
                explosionAudioInfo = GetEffectSound("BlastNear"), explosionCameraShake = GetCameraShake("Medium"), Debris = Assets.Get<Sprite>("FX/blast#scrap-steel"),
            }),
        });
    }

    static Particles CreateSmoke()
    {
        Particles smoke = ParticleFactory.CreateBlackSmoke(ParticleSource.Circle(0.4f), new(0.5f, 1.1f));
        smoke.Rate = 9;
        smoke.Lifetime = new(0.8f, 1.4f);
        smoke.Speed = new(0.2f, 0.8f);
        return smoke;
    }
}
