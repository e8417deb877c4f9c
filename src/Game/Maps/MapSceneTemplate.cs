namespace Mirevale.Maps;

static class MapSceneTemplate
{
    /// <summary>Creates the objects every scene with a player-made map needs.</summary>
    [Template("Maps/Document")]
    static SceneObject Build()
    {
        SceneObject killZone = Assets.Get<Template>("Prefabs/Triggers/TriggerDamage")!.Build();
        return new("Map") { new Map(), new MapSurroundings { KillZone = killZone }, killZone };
    }
}
