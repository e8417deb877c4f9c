using Mirevale.LevelObjects.Props.Objects;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes;

/// <summary>Templates of map objects: the thing as levels have it, and the class by which a player sets it up.</summary>
static class MapObjectTemplates
{
    public const string Folder = "Prefabs/MapObjects/";

    /// <param name="levelObject">If it has another name there than here.</param>
    public static void Add(MapObjectType kind, Func<SceneObject, MapObject> setUp, string? levelObject = null) =>
        Add(kind, () => Assets.Get<Template>(levelObject ?? $"Prefabs/LevelObjects/{kind}")!.Build(), setUp);

    /// <summary>For what one falls over on a run-up: builders put things everywhere.</summary>
    public static void AddObstacle(MapObjectType kind, Func<SceneObject, MapObject> setUp) => Add(kind, root =>
    {
        Obstacle.AddTo(root);
        return setUp(root);
    });

    /// <summary>For what levels put together of several things.</summary>
    public static void Add(MapObjectType kind, Func<SceneObject> build, Func<SceneObject, MapObject> setUp) => Templates.Add(Folder + kind, () =>
    {
        SceneObject root = build();
        root.Add(setUp(root));
        return root;
    });
}
