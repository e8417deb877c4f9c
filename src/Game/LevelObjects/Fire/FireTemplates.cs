using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Fire;

static class FireTemplates
{
    const float Width = 1.2f, Height = 1.4f;

    /// <summary>Creates a campfire.</summary>
    [Template("Prefabs/LevelObjects/Fire")]
    static SceneObject BuildFire()
    {
        var zone = new Collider(Shape.Box(Width, Height, new(0, Height / 2))) { IsTrigger = true };
        Particles embers = FireParts.CreateEmbers(Width * 0.7f);
        AudioSource crackle = LevelParts.CreateSound("Audio/Level#fire");
        (crackle.Near, crackle.Far) = (4, 16);
        return new("Fire", layer: "zone")
        {
            new FireArea { Particles = embers, BaseEmissionRate = 5, Colliders = [zone] }, zone, embers, crackle, new NearbyLoop { Source = crackle },
            new SceneObject("smoke", position: new(0, Height)) { FireParts.CreateSmoke(Width * 0.4f) },
            FireParts.BuildFlame(new(-0.27f, 0.2f), 0.68f), FireParts.BuildFlame(new(0.25f, 0.2f), 0.64f), FireParts.BuildFlame(new(0, 0.2f), 0.84f),
            new SceneObject("logs", layer: "ground") { LevelParts.CreatePicture("Props/campfire", FireParts.Order + 2), new Collider(Shape.Solid([new(-0.6f, 0), new(0.6f, 0), new(0.6f, 0.2f), new(0.44f, 0.32f), new(-0.44f, 0.32f), new(-0.6f, 0.2f)])) },
        };
    }

    /// <summary>Lets an object catch fire and burn to ashes.</summary>
    public static void MakeFlammable(SceneObject target, float width, float height, Vector2 center)
    {
        var flammable = new FlammableComponent();
        Particles flames = ParticleFactory.CreateFlames(rate: 22 * width, ParticleSource.Box(width, height));
        target.Add(flammable);
        target.Add(new SimpleFlammable
        {
            flammable = flammable, destroyOnBurnt = true, destroyEffectTemplate = Assets.Get<Template>("FX/Particles/Ash"), Flames = flames,
            burntGradient = new((0, Palette.Ink.Faded(0)), (0.3f, Color.Parse("#7A4232").Faded(0.5f)), (1, Palette.Ink.Faded(0.85f))),
        });
        target.Add(new SceneObject("flames", position: center) { flames });
    }
}
