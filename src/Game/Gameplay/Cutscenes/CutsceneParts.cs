using Mirevale.Effects.Bursts;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>Props and actors shared by several cutscenes.</summary>
static class CutsceneParts
{
    const string VehicleSprites = "Vehicles/vehicles#";
    public const float BossSize = 1.5f;   // relative to other figures

    static readonly string[] LimbGroups = ["Legs", "Torso", "Arms", "Head"];

    /// <summary>Creates the boss without his hat, which clips move separately.</summary>
    public static SceneObject CreateBossWithoutHat()
    {
        SceneObject boss = Actor.Build("boss", skin: null, 600, BossSize);
        boss.Get<Actor>()!.Outfit = [.. LimbGroups.Select(static limbGroup => Assets.Get<Template>($"Stick/Outfits/Boss_Bare/{limbGroup}")!)];
        return boss;
    }

    /// <summary>Creates the boss's hat. Its origin is where the head goes.</summary>
    public static SceneObject CreateHat() => new("hat", scale: new(BossSize)) { CreatePicture("Props/hat-huge", 790) };

    /// <summary>Creates the bandits' truck, with room to stand on its roof.</summary>
    public static SceneObject CreateTruck()
    {
        Particles smoke = ParticleFactory.CreatePuffs(0, ParticleSource.Cone(40), new(0.5f, 1));
        (smoke.Rate, smoke.Loops, smoke.Emits) = (18, true, false);
        return new("truck")
        {
            CreatePicture(VehicleSprites + "boss-jeep", -30), CreateWheel("back", "boss-jeep", new(-1.44f, 0.62f), -29), CreateWheel("front", "boss-jeep", new(1.18f, 0.62f), -29),
            new SceneObject("smoke", position: new(-2.3f, 0.6f)) { smoke },
        };
    }

    /// <summary>Creates the player's jeep. Passengers need an order offset between 0 and 200 to appear inside it.</summary>
    public static SceneObject CreateJeep() => new("jeep")
    {
        CreatePicture(VehicleSprites + "jeep", 400), new SceneObject("far side") { CreatePicture(VehicleSprites + "jeep-back", -30) },
        CreateWheel("back", "jeep", new(-1.04f, 0.45f), 401), CreateWheel("front", "jeep", new(1.04f, 0.45f), 401),
    };

    /// <summary>Creates a splash of water that plays when its object is activated.</summary>
    public static SceneObject CreateSplash()
    {
        Particles drops = ParticleFactory.CreateDebris("drop", 60, ParticleSource.Cone(40), new(0.25f, 0.6f), "#8FD0FF", "#D6F0FF", "#5FB0C8");
        (drops.Speed, drops.Lifetime) = (new(6, 13), new(0.8f, 1.3f));
        return new("splash", angle: 90, active: false) { drops };
    }

    static SceneObject CreateWheel(string name, string vehicle, Vector2 position, int order) => new(name, position: position) { CreatePicture($"{VehicleSprites}{vehicle}-wheel", order) };
}
