namespace Mirevale.Tests.LevelObjects;

static class LevelThings
{
    /// <summary>A thing of levels, or the part of it that is asked for.</summary>
    public static T Put<T>(string template, Vector2 at) where T : class
    {
        SceneObject thing = Assets.Get<Template>("Prefabs/LevelObjects/" + template)!.Create();
        thing.Position = at;
        return thing.GetInChildren<T>()!;
    }
}
