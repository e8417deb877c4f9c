using Mirevale.Core.Bodies;
using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Fire;
using Mirevale.LevelObjects.Machines;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Creates weapons that need more than a sprite and a single component.</summary>
static class SpecialWeaponTemplates
{
    public static SceneObject CreateLauncher()
    {
        TrajectoryDrawer arc = CreateTrajectoryDrawer(points: 26);
        return new("weapon") { new LauncherWeapon { TrajectoryDrawer = arc }, arc, arc._line };
    }

    /// <summary>Creates a line that previews a flight path. The caller must add both the drawer and its line to an object.</summary>
    internal static TrajectoryDrawer CreateTrajectoryDrawer(int points) => new()
    {
        _line = new() { Width = 0.12f, Order = TrailTemplates.Order, Gradient = new((0, Palette.Cream)) { Alphas = [(0, 0.9f), (1, 0)] } },
        _pointCount = points, _simulationDeltaTime = 0.04f,
    };

    /// <summary>Creates a flamethrower whose flames reach exactly as far as they can set things on fire.</summary>
    public static SceneObject CreateFlamethrower()
    {
        const float length = 3.5f, speed = 9;
        var zone = new Collider(Shape.Solid([new(0, -0.1f), new(length, -0.5f), new(length, 0.5f), new(0, 0.1f)])) { IsTrigger = true };
        Particles flames = ParticleFactory.ApplyFireColors(ParticleFactory.CreatePuffs(0, ParticleSource.Cone(10), new(0.5f, 0.9f)));
        flames.Loops = true;
        flames.InRealTime = true;
        flames.Order = TrailTemplates.Order;
        flames.Speed = speed;
        flames.Lifetime = new(0.3f, length / speed);
        flames.Drag = 0;
        flames.SizeCurve = new(new(0, 0.2f), new(0.6f, 1), new(1, 0.3f));
        var fire = new FireArea { Colliders = [zone], Particles = flames, BaseEmissionRate = 50 };
        var weapon = new FlamethrowerWeapon
        {
            fireArea = fire, fireParticles = [flames], fireSound = LevelParts.CreateSound("Audio/Weapons#flamethrower"), FlameLength = length,
            shootPoint = new("muzzle") { new SceneObject("fire", layer: "zone") { flames, fire, zone } },
        };
        weapon.fireSound.Loop = true;
        return new("weapon") { weapon, weapon.fireSound };
    }

    /// <summary>Creates a chainsaw whose teeth reach from the handle to the tip. It only runs while a figure holds it.</summary>
    public static SceneObject CreateChainsaw()
    {
        const float length = 0.85f;
        var saw = new CircularSaw
        {
            damage = 8000, audioPlayMask = Layers.CreateSet("Default", "grabable", "stickman", "stickman-enemy", "stickman-ignore"),
            audioSource = LevelParts.CreateSound("Audio/Level#saw-cut"), WhineSound = new() { Source = LevelParts.CreateSound("Audio/Weapons#chainsaw"), TopSpeed = 1, Speed = 1, PitchRange = new(0.5f, 1) },
            Blade = new("blade"), Sparks = ParticleFactory.CreateSawSparks(),
        };
        Particles exhaust = ParticleFactory.CreatePuffs(0, ParticleSource.Cone(30), new(0.1f, 0.22f));
        exhaust.Loops = true;
        exhaust.Rate = 14;
        exhaust.InRealTime = true;
        exhaust.Order = TrailTemplates.Order;
        var muzzle = new SceneObject("muzzle", active: false)
        {
            saw, saw.Blade, saw.audioSource, saw.WhineSound, saw.WhineSound.Source, new SceneObject("sparks") { saw.Sparks }, new SceneObject("exhaust", position: new(-1.05f, 0.3f), angle: 120) { exhaust },
            new Collider(Shape.Box(length, 0.3f, new(-length / 2, 0))),
        };
        return new("weapon") { new ChainsawWeapon { shootPoint = muzzle, BladeLength = length } };
    }
}
