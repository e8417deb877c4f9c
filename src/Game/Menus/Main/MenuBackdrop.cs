using Mirevale.Gameplay.Worlds;

namespace Mirevale.Menus.Main;

/// <summary>Builds the landscapes behind the figures in menus. The main menu has a valley in the morning, with a light breeze.</summary>
static class MenuBackdrop
{
    const string TerrainSprites = "Worlds/terrain-default#", MenuSprites = "Menus/scenery#";
    const float ValleyScale = 4.05f / 14;   // metres in the menu per metre in a level
    const float RowLength = 30;   // metres
    const float SkyWidth = 40;   // metres; wide enough for clouds and birds to wrap around out of view

    [Template("Menus/Backdrop")]
    static SceneObject BuildBackdrop()
    {
        var camera = new Camera();
        return new("backdrop")
        {
            new SceneObject("view") { camera, new MenuCamera { Camera = camera, LandscapeBounds = new(new(-3.87f, -0.8f), new(3.33f, 3.25f)), PortraitBounds = new(new(-1.66f, -2.15f), new(2.14f, 4.6f)) } },
            CreateScenery(),
            CreateSprite(TerrainSprites + "bush", 1.35f, -0.01f, -920, scale: 0.5f),   // on the right, because the lootboxes are on the left
            CreateReeds(0.86f, 0.5f, 3.1f), CreateReeds(1.1f, 0.42f, 3.5f),
            CreateSprite(MenuSprites + "box", 0.48f, 0.015f, -800),
        };
    }

    /// <summary>Creates a world's background and the ground in front of it, whose surface is at height 0.</summary>
    internal static SceneObject CreateScenery(WorldType world = WorldType.Default)
    {
        string name = $"{world}".ToLowerInvariant(), landSprites = $"Worlds/backdrop-{name}#", terrainSprites = $"Worlds/terrain-{name}#";
        return new("scenery")
        {
            new SceneObject("valley", position: new(0.28f, 1.22f), scale: new(ValleyScale))
            {
                new MeshVisual { Mesh = WorldTemplates.CreateSky(Assets.Get<SO_WorldInfo>($"WorldsInfo/{world}")!.UsualTime.Sky), Order = -10_000 },
                CreateSprite(landSprites + "sun", 0, 0.6f, -9_000, scale: 2),
                CreateCloud(landSprites + "cloud-1", 5.2f, 3.3f, 0.22f), CreateCloud(landSprites + "cloud-2", -6.6f, 2.3f, 0.15f), CreateCloud(landSprites + "cloud-2", 10.2f, 1.4f, 0.12f),
                CreateCloud(landSprites + "cloud-1", -16, 2.7f, 0.2f), CreateCloud(landSprites + "cloud-3", -1.5f, 4.6f, 0.1f), CreateCloud(landSprites + "cloud-2", 3, 8.6f, 0.17f),
                new SceneObject("birds", position: new(-9, 3.2f)) { new Drift(1.1f, SkyWidth), CreateBird(0, 0, 0.8f), CreateBird(-1.1f, 0.5f, 0.7f), CreateBird(-1.7f, -0.3f, 0.74f) },
                CreateLand(landSprites + "ridge", -14, 1.7f, -970),
                CreateMist(landSprites + "mist", -2.2f, -960, 0.1f), world == WorldType.Default ? CreateMill(-5.7f, -1.6f) : new("no mill"), CreateLand(landSprites + "hills", -26, 0.9f, -950),
                CreateMist(landSprites + "mist", -3.4f, -940, 0.2f), CreateLand(landSprites + "shore", -17.2f, -0.4f, -930),
            },
            new SceneObject("ground", position: new(-8, 0), scale: new(0.55f)) { CreateGround(terrainSprites + "earth", 16, -910), CreateGround(terrainSprites + "top", 0.8f, -900) },
        };
    }

    static SceneObject CreateCloud(string spritePath, float x, float y, float speed) => new("cloud", position: new(x, y)) { new Drift(speed, SkyWidth), CreateVisual(spritePath, -980) };

    static SceneObject CreateBird(float x, float y, float flapPeriod)
    {
        SceneObject CreateWing() => new("wing") { new Sway(24, flapPeriod), CreateVisual(MenuSprites + "wing", -975) };
        return new("bird", position: new(x, y)) { CreateWing(), new SceneObject("left", flipped: true) { CreateWing() } };
    }

    static SceneObject CreateMill(float x, float y) => new("mill", position: new(x, y))
    {
        CreateVisual(MenuSprites + "mill", -952),
        new SceneObject("sails", position: new(0, 1.6f)) { new SimpleRotationAnimator { _speed = -24 }, CreateVisual(MenuSprites + "sails", -951) },
    };

    static SceneObject CreateMist(string spritePath, float y, int order, float speed) => new("mist") { new Drift(speed, RowLength), CreateCopies(x => CreateSprite(spritePath, x - RowLength / 2, y, order)) };
    static SceneObject CreateLand(string spritePath, float x, float top, int order) => CreateCopies(offset => WorldTemplates.CreateLand(spritePath, x + offset, top, depth: 8, order));

    static SceneObject CreateReeds(float x, float scale, float swayPeriod) => new("reeds", position: new(x, -0.01f), scale: new(scale)) { new Sway(4, swayPeriod), CreateVisual(TerrainSprites + "reeds", -920) };

    /// <summary>Creates three copies side by side, which is enough for the widest window.</summary>
    static SceneObject CreateCopies(Func<float, SceneObject> createPiece) => new("row") { createPiece(-RowLength), createPiece(0), createPiece(RowLength) };

    static SceneObject CreateGround(string spritePath, float height, int order) =>
        new("ground") { new SpriteVisual { Sprite = Assets.Get<Sprite>(spritePath)!, Mode = SpriteMode.Tiled, Size = new(32, height), Order = order } };

    static SceneObject CreateSprite(string spritePath, float x, float y, int order, float scale = 1) => new("picture", position: new(x, y), scale: new(scale)) { CreateVisual(spritePath, order) };

    static SpriteVisual CreateVisual(string spritePath, int order) => new() { Sprite = Assets.Get<Sprite>(spritePath)!, Order = order };
}
