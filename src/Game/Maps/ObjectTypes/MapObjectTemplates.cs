using Mirevale.LevelObjects.Props.Objects;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes;

/// <summary>Creates templates for map objects. Each consists of an object from the built-in levels, and the component that lets players configure it.</summary>
static class MapObjectTemplates
{
    public const string Folder = "Prefabs/MapObjects/";

    /// <param name="templatePath">The template of the level object. Can be left out if it has the same name as the map object's type.</param>
    public static void Add(MapObjectType type, Func<SceneObject, MapObject> setUp, string? templatePath = null) =>
        Add(type, () => Assets.Get<Template>(templatePath ?? $"Prefabs/LevelObjects/{type}")!.Build(), setUp);

    /// <summary>Adds an object that figures trip over if the player has placed it on a run-up.</summary>
    public static void AddObstacle(MapObjectType type, Func<SceneObject, MapObject> setUp) => Add(type, root =>
    {
        Obstacle.AddTo(root);
        return setUp(root);
    });

    /// <summary>Adds an object built by a function rather than from a single template.</summary>
    public static void Add(MapObjectType type, Func<SceneObject> build, Func<SceneObject, MapObject> setUp) => Templates.Add(Folder + type, () =>
    {
        SceneObject root = build();
        root.Add(setUp(root));
        return root;
    });
}
