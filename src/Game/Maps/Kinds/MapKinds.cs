using Mirevale.LevelObjects.Props.Things;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Kinds;

/// <summary>Templates of map objects: the thing as levels have it, and the class by which a player sets it up.</summary>
static class MapKinds
{
    public const string Folder = "Prefabs/MapObjects/";

    /// <param name="levelObject">If it has another name there than here.</param>
    public static void Add(MapObjectType kind, Func<SceneObject, MapObject> setUp, string? levelObject = null) =>
        Add(kind, () => Assets.Get<Template>(levelObject ?? $"Prefabs/LevelObjects/{kind}")!.Build(), setUp);

    /// <summary>For what one falls over on a run-up: builders put things everywhere.</summary>
    public static void AddObstacle(MapObjectType kind, Func<SceneObject, MapObject> setUp) => Add(kind, thing =>
    {
        Obstacle.MakeOf(thing);
        return setUp(thing);
    });

    /// <summary>For what levels put together of several things.</summary>
    public static void Add(MapObjectType kind, Func<SceneObject> build, Func<SceneObject, MapObject> setUp) => Templates.Add(Folder + kind, () =>
    {
        SceneObject thing = build();
        thing.Add(setUp(thing));
        return thing;
    });
}
