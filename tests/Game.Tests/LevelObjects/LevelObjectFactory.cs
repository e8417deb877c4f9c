namespace Mirevale.Tests.LevelObjects;

static class LevelObjectFactory
{
    /// <summary>Creates a level object and returns one of its components, which may be on a child.</summary>
    public static T Spawn<T>(string template, Vector2 at) where T : class
    {
        SceneObject levelObject = Assets.Get<Template>("Prefabs/LevelObjects/" + template)!.Create();
        levelObject.Position = at;
        return levelObject.GetInChildren<T>()!;
    }
}
