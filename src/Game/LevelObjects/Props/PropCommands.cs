using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Props;

static class PropCommands
{
    /// <summary>Puts a prop into the running level, at work at once.</summary>
    [Command("props.drop")]
    static void Drop(string type, float x, float y) =>
        LevelController.instance.propSystem.SpawnPropAtRuntime(Game.contentManager.PropInfos.First(prop => $"{prop.Type}" == type), new(x, y));
}
