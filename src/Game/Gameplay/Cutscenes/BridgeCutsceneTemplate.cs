using Mirevale.LevelObjects.Chunks;
using Mirevale.LevelObjects.Terrain;
using Mirevale.Stick.Skins;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>The end of the chase, at a bridge that holds the player's jeep but not the boss's truck. Animated by the clips in "Cutscenes/Bridge".</summary>
static class BridgeCutsceneTemplate
{
    const float GorgeStart = 44,   // metres from the start of this road chunk
        GorgeEnd = 52,   // metres from the start of this road chunk
        TriggerZoneX = 16,   // metres from the start of this road chunk to the zone that ends the level
        GroundDepth = 16;   // metres the ground extends down

    /// <summary>The height of the trigger zone and half the width of the black screen, in metres. So large that nobody can fly over the zone.</summary>
    const float WorldExtent = 1000;

    /// <summary>How far down the black screen extends, in metres. Its lower edge must be out of view, but above the studio where the player's portrait is taken.</summary>
    const float BlackScreenDepth = 100;
    const int BlackScreenSortingOrder = 5000;   // in front of everything in the level

    /// <summary>Creates the last chunk of the road. Its trigger zone ends the level.</summary>
    [Template("Prefabs/Chase/LastBridge")]
    static SceneObject BuildChunk()
    {
        SceneObject ground = TerrainTemplates.BuildGround("Worlds/terrain-jungle");
        var terrain = ground.Get<Terrain2D>()!;
        (terrain.IsPiece, terrain.Points) = (true, [new(0, 0), new(GorgeStart, 0), new(GorgeStart, -GroundDepth + 1), new(GorgeEnd, -GroundDepth + 1), new(GorgeEnd, 0), new(100, 0), new(100, -GroundDepth), new(0, -GroundDepth)]);
        var chunk = new MapChunk { Left = new("left"), Right = new("right", position: new(100, 0)), LeftViewBuffer = 4, RightViewBuffer = 4 };
        return new("chunk") { chunk, chunk.Left, chunk.Right, ground, CreateScene() };
    }

    static SceneObject CreateScene()
    {
        var scene = new JungleBossfightCutscene
        {
            Animator = new() { Motions = Assets.Get<MotionSet>("Cutscenes/Bridge") }, AnimationEventListener = new(), View = new(), CameraShaker = new() { Args = GetCameraShake("Medium") },
            SuspenseSound = new() { Sound = Assets.Get<Sound>("Audio/Campaign#drum-roll"), Loop = true, Group = "SFX" },
            BlackScreen = new("black", active: false) { new MeshVisual { Mesh = CreateRectangle(new(new(-WorldExtent, -BlackScreenDepth), new(WorldExtent, WorldExtent))), Color = Palette.Ink, Order = BlackScreenSortingOrder } },
        };
        scene.Root = new("scene", active: false)
        {
            scene.Animator, scene.AnimationEventListener, new CutsceneSounds(), new SceneObject("view") { scene.View }, new SceneObject("drums") { scene.SuspenseSound },
            CutsceneParts.CreateTruck(), CutsceneParts.CreateBossWithoutHat(), CutsceneParts.CreateHat(), new SceneObject("duck") { CreatePicture("Props/golden-duck#sit", 800) },
            CutsceneParts.CreateJeep(), Actor.Build("player", skin: null, 200), Actor.Build("friend", SkinType.Friend_0, 0), CutsceneParts.CreateSplash(),
            new SceneObject("torn", position: new(GorgeStart, 0)) { CreatePicture("Props/rope-bridge#remains", -62) }, new SceneObject("post", position: new(GorgeStart - 0.4f, 0)) { CreatePicture("Props/rope-bridge#post", -50) },
            new SceneObject("other post", position: new(GorgeEnd + 0.4f, 0), flipped: true) { CreatePicture("Props/rope-bridge#post", -50) },
        };
        for (int i = 0; i < GorgeEnd - GorgeStart; i++)
            scene.Root.Add(new SceneObject($"plank{i}", position: new(GorgeStart + 0.5f + i, -0.12f)) { CreatePicture("Props/road#plank", -30) });
        return new("ending", position: new(TriggerZoneX, 0), layer: "zone")
        {
            scene, scene.CameraShaker, new Collider(Shape.Box(1, WorldExtent, new(0, WorldExtent / 2))) { IsTrigger = true }, scene.BlackScreen,
            new SceneObject("set", position: new(-TriggerZoneX, 0)) { scene.Root },
        };
    }
}
