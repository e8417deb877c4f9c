namespace Mirevale.LevelObjects;

/// <summary>What must be touched or set off to win.</summary>
static class ObjectiveTemplates
{
    [Template("Prefabs/LevelObjects/GameFlag")]
    static SceneObject Flag() => new("GameFlag") { new GameFlag() };

    [Template("Prefabs/LevelObjects/ObjectiveTrigger")]
    static SceneObject Trigger() => new("ObjectiveTrigger") { new ObjectiveTrigger() };
}
