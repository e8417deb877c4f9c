using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Props;

static class PropCommands
{
    /// <summary>Adds a prop to the current level and activates it immediately.</summary>
    [Command("props.drop")]
    static void Drop(string type, float x, float y) =>
        LevelController.instance.propSystem.SpawnPropAtRuntime(Game.contentManager.PropInfos.First(prop => $"{prop.Type}" == type), new(x, y));
}
