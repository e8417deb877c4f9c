namespace Mirevale.Maps;

static class DocumentTemplate
{
    /// <summary>Stands in each scene that shows a player-made map.</summary>
    [Template("Maps/Document")]
    static SceneObject Document()
    {
        SceneObject abyss = Assets.Get<Template>("Prefabs/Triggers/TriggerDamage")!.Build();
        return new("Map") { new Map(), new MapSurroundings { Abyss = abyss }, abyss };
    }
}
