using Mirevale.Effects.Shine;
using Mirevale.LevelObjects.Props.Objects;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Props;

/// <summary>Creates props, mostly from level objects, and the spawn points for them.</summary>
static class PropTemplates
{
    const int IconOrder = 190;   // in front of figures and objects

    /// <summary>Creates a spawn point for a prop. The origin is on the ground. If the spawn point is flipped, the prop faces left.</summary>
    [Template("Prefabs/LevelObjects/PropPlace")]
    static SceneObject BuildSpawnPoint()
    {
        SpriteVisual icon = CreatePicture("Props/prop-place", IconOrder);
        var shine = new ShineSprite { SpriteRend = icon, ShineIntensity = 1, ShineGradientTexture = Assets.Get<Texture>("FX/shine")! };
        return new("PropPlace") { new PropSpawnPoint { Icon = icon, Shine = shine }, new SceneObject("icon", scale: new(1.3f), active: false) { icon, shine } };
    }

    /// <summary>Creates an empty prop, which players choose to clear a spawn point.</summary>
    [Template("Prefabs/Props/Empty")]
    static SceneObject BuildEmpty() => new("Empty") { new Prop() };

    /// <summary>Creates a circular saw on a stand.</summary>
    [Template("Prefabs/Props/CircularSaw")]
    static SceneObject BuildCircularSaw()
    {
        const float axleHeight = 0.78f;
        SceneObject saw = BuildProp("CircularSaw", -axleHeight);
        saw.Add(new SceneObject("stand", position: new(0, -axleHeight)) { CreatePicture("Props/saw-stand", -39), new Collider(Shape.Box(1, 0.26f, new(0, 0.13f))) });
        return saw;
    }

    [AtStart]
    static void RegisterTemplates()
    {
        Add(PropType.WoodenBox, "Box", baseHeight: -0.5f);
        Add(PropType.ExplosiveBarrel, "ExplosiveBarrel", baseHeight: -0.6f);
        Add(PropType.TrashBox, "TrashBox", baseHeight: -0.6f);
        Add(PropType.Basketball, "Basketball", baseHeight: -0.26f);
        Add(PropType.ZapDevice, "ElectricPole");
        foreach (PropType type in new[]
        {
            PropType.Fire, PropType.ClaymoreMine, PropType.FireworkBox, PropType.FuelTank, PropType.GlassStatue, PropType.Fan, PropType.JumpSpring, PropType.Cannon, PropType.Turret,
            PropType.Chair, PropType.Table, PropType.TrashCan, PropType.RoadBlock, PropType.Bricks, PropType.Snowman, PropType.Zidedaza,
        })
            Add(type, $"{type}");
    }

    static void Add(PropType type, string levelObject, float baseHeight = 0) => Templates.Add($"Prefabs/Props/{type}", () => BuildProp(levelObject, baseHeight));

    /// <summary>Creates a prop from a level object, and makes it an obstacle for running figures.</summary>
    /// <param name="baseHeight">The height of the object's lowest point, relative to its origin.</param>
    static SceneObject BuildProp(string levelObject, float baseHeight)
    {
        SceneObject item = Assets.Get<Template>("Prefabs/LevelObjects/" + levelObject)!.Build();
        item.Add(new Prop { SpawnAnchor = new(0, baseHeight) });
        Obstacle.AddTo(item);
        return item;
    }
}
