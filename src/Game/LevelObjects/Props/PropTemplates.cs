using static Mirevale.LevelObjects.LevelParts;

namespace Mirevale.LevelObjects.Props;

/// <summary>Places for props, and those props that also stand in levels as they are.</summary>
static class PropTemplates
{
    /// <summary>Its origin is the ground that the prop stands on. Flipped, it turns the prop to the left.</summary>
    [Template("Prefabs/LevelObjects/PropPlace")]
    static SceneObject Place()
    {
        SpriteVisual icon = Picture("Props/prop-place", 95);
        return new("PropPlace") { new PropSpawnPoint { Icon = icon }, new SceneObject("icon", active: false) { icon } };
    }

    [AtStart]
    static void Begin()
    {
        Add(PropType.WoodenBox, "Box", new(0, -0.5f));
    }

    /// <param name="foot">Where it stands on the ground, seen from its origin.</param>
    static void Add(PropType type, string levelObject, Vector2 foot = default) => Templates.Add($"Prefabs/Props/{type}", () =>
    {
        SceneObject thing = Assets.Get<Template>("Prefabs/LevelObjects/" + levelObject)!.Build();
        thing.Add(new Prop { SpawnAnchor = foot });
        return thing;
    });
}
