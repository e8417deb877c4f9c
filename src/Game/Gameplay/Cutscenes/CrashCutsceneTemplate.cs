using Mirevale.Effects.Bursts;
using Mirevale.Stick.Skins;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>The campaign's opening: bandits shoot down a plane at night, then carry off the player's friend and the golden duck in the morning. Animated by the clips in "Cutscenes/Crash".</summary>
static class CrashCutsceneTemplate
{
    /// <summary>The sorting order of the darkness. Anything that should be bright at night needs a higher one.</summary>
    const int DarknessSortingOrder = 850;

    [Template("Prefabs/Cutscenes/Crash")]
    static SceneObject Build()
    {
        var scene = new CutsceneHelper { Animator = new() { Motions = Assets.Get<MotionSet>("Cutscenes/Crash") }, AnimationEventListener = new(), View = new(), PlayerLegPinPoint = new() { Kinematic = true } };
        scene.Root = new("scene", active: false)
        {
            scene.Animator, scene.AnimationEventListener, new CutsceneSounds(), new SceneObject("view") { scene.View },
            new SceneObject("pin")
            {
                scene.PlayerLegPinPoint, CreateVine(0.34f, "#231942", -3), CreateVine(0.2f, "#2F8F52", -2), new SceneObject("cuff") { CreatePicture("Props/crash#cuff", 160) },
            },
            new SceneObject("bush") { CreatePicture("Worlds/terrain-jungle#bush", 170) },
            new SceneObject("leaves", active: false) { ParticleFactory.CreateDebris("flap", 16, ParticleSource.Cone(150), new(0.15f, 0.35f), "#58B95A", "#2F8F52", "#B4E56E") },
            CutsceneParts.CreateTruck(),
            Actor.Build("first", SkinType.Enemy_Jungle_0, 0), Actor.Build("second", SkinType.Enemy_Jungle_1, 200), Actor.Build("friend", SkinType.Friend_0, 400),
            Actor.Build("hat", SkinType.Boss_0, 600, CutsceneParts.BossSize),
            new SceneObject("rays") { CreatePicture("Menus/ceremony#rays", -72) },
            new SceneObject("duck") { CreatePicture("Props/golden-duck#sit", 800) },
            CreateNight(),
        };
        return new("CrashScene") { scene, scene.Root };
    }

    /// <summary>Creates the night of the crash. Until the plane catches fire, only the eyes of those waiting for it are visible. The origin is on the ground.</summary>
    static SceneObject CreateNight()
    {
        Particles smoke = ParticleFactory.CreatePuffs(0, ParticleSource.Circle(0.1f), new(0.3f, 0.6f), "#7C86B8", "#525A8C", "#AEB8DF"), flames = ParticleFactory.CreateFlames(40, ParticleSource.Circle(0.1f));
        (smoke.Rate, smoke.Loops, smoke.Emits, smoke.Lifetime, smoke.Order, flames.Order) = (45, true, false, new(0.5f, 0.9f), DarknessSortingOrder + 1, DarknessSortingOrder + 2);
        return new("night", position: new(99, 7.1f))
        {
            new SceneObject("tree", position: new(-6.4f, -0.2f), scale: new(1.1f)) { CreatePicture("Props/jungle#tree", -70) },
            new SceneObject("bush", position: new(-3.4f, -0.3f), scale: new(1.3f, 0.8f)) { CreatePicture("Worlds/terrain-jungle#bush", DarknessSortingOrder - 1) },
            new SceneObject("rifle", position: new(-1.4f, 1.2f), angle: 40) { CreatePicture("Weapons/weapons#Sniper_Rifle_0", 150) },
            new SceneObject("dark") { CreateFullScreenTint("#1B1F4E", DarknessSortingOrder) },
            new SceneObject("shot") { new LineVisual { Points = [new(-0.5f, 2), new(2.5f, 4.9f)], Width = 0.06f, Color = Palette.Cream, Order = DarknessSortingOrder + 2 } },
            new SceneObject("muzzle", position: new(-0.55f, 1.95f)) { CreatePicture("FX/effects#hit", DarknessSortingOrder + 3) },
            new SceneObject("plane", scale: new(0.8f)) { new SceneObject("engine", position: new(0.9f, 0)) { smoke }, new SceneObject("fire", position: new(0.9f, 0)) { flames }, CreatePicture("Props/crash#flying", DarknessSortingOrder + 3) },
            new SceneObject("blast", position: new(5, 0.5f)) { CreateDisc(3, "#E8364F", DarknessSortingOrder + 4), CreateDisc(2.1f, "#FF7F3F", DarknessSortingOrder + 5), CreateDisc(1.2f, "#FFD447", DarknessSortingOrder + 6) },
            new SceneObject("near tree", position: new(7.5f, -0.6f), scale: new(1.25f)) { CreateSilhouette("Props/jungle#tree") },
            new SceneObject("near bush", position: new(4, -0.5f), scale: new(1.6f, 1.2f)) { CreateSilhouette("Worlds/terrain-jungle#bush") },
            new SceneObject("eyes")
            {
                new SceneObject("bandits") { CreateEyes("hat", new(-3.76f, 2.62f), 0.95f), CreateEyes("first", new(-1.72f, 1.78f), 0.6f), CreateEyes("second", new(-5.95f, 1.72f), 0.6f) },
                CreateEyes("owl", new(5.2f, 5), 0.75f), CreateEyes("frog", new(3.5f, 0.25f), 0.65f),
            },
            new SceneObject("curtain") { CreateFullScreenTint("#231942", DarknessSortingOrder + 10) },
        };
    }

    static LineVisual CreateFullScreenTint(string color, int order) => new() { Points = [new(-20, 3), new(20, 3)], Width = 60, Color = Color.Parse(color), Order = order };

    static SceneObject CreateDisc(float size, string color, int order)
    {
        SpriteVisual disc = CreatePicture("FX/effects#disc", order);
        disc.Color = Color.Parse(color);
        return new("disc", scale: new(size)) { disc };
    }

    static SpriteVisual CreateSilhouette(string sprite)
    {
        SpriteVisual silhouette = CreatePicture(sprite, DarknessSortingOrder + 7);
        silhouette.Color = Color.Parse("#6625BB");   // almost black once multiplied with the green of the leaves
        return silhouette;
    }

    /// <summary>Creates a pair of eyes. Clips open the lids.</summary>
    static SceneObject CreateEyes(string name, Vector2 position, float size) => new(name, position, scale: new(size))
    {
        new SceneObject("lids") { CreatePicture("Props/crash#eyes", DarknessSortingOrder + 8), new SceneObject("pupils") { CreatePicture("Props/crash#pupils", DarknessSortingOrder + 9) } },
    };

    static LineVisual CreateVine(float width, string color, int order) => new() { Points = [default, new(0.1f, 1.2f), new(0, 2.6f), new(-0.1f, 9)], Width = width, Color = Color.Parse(color), Order = order };
}
