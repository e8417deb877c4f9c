namespace Mirevale.Maps;

static class DocumentTemplate
{
    /// <summary>Stands in each scene that shows a player-made map.</summary>
    [Template("Maps/Document")]
    static SceneObject Build()
    {
        SceneObject killZone = Assets.Get<Template>("Prefabs/Triggers/TriggerDamage")!.Build();
        return new("Map") { new Map(), new MapSurroundings { KillZone = killZone }, killZone };
    }
}
