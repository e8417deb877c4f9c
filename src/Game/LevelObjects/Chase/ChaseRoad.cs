using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Chunks;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Creates an endless road without enemies, and the controllers that send pursuers down it.</summary>
static class ChaseRoad
{
    const string Jungle = "Prefabs/Chunks/Jungle_";

    static readonly string[] Chunks = ["Flat", "Hill", "Dip", "Ramp", "Bridge"];
    static readonly string[] LaterChunks = ["LongBridge", "Slope"];   // for the boss's later phases

    [AtStart]
    static void RegisterChunks()
    {
        foreach (string piece in Chunks.Concat(LaterChunks))
            Templates.Add(ChaseTemplates.PathPrefix + piece, () => RemoveEnemies(Assets.Get<Template>(Jungle + piece)!.Build()));
    }

    [Template(ChaseTemplates.PathPrefix + "Road")]
    static SceneObject BuildRoad()
    {
        SceneObject road = Assets.Get<Template>("Prefabs/LevelObjects/EndlessRoad")!.Build();
        var chunkSystem = road.Get<MapChunkSystem>()!;
        (chunkSystem.ChunkTemplates, chunkSystem.DeletePassedChunks) = ([.. Chunks.Select(FindTemplate)], false);   // keep all chunks, because the player can drive all the way back
        return road;
    }

    [Template("Prefabs/Scripts/BossfightControllerJungle")]
    static SceneObject BuildBossFight() => new("BossfightControllerJungle")
    {
        new BossfightControllerJungle { EnemyJeepTemplate = FindTemplate("Helper"), BossJeepTemplate = FindTemplate("Boss"), FinalChunkTemplate = Assets.Get<Template>(Jungle + "Goal")!, LaterChunks = [.. LaterChunks.Select(FindTemplate)] },
    };

    [Template("Prefabs/Scripts/ChaseLesson")]
    static SceneObject BuildLesson()
    {
        var lesson = new ChaseLesson { WeaponHintDelay = 1.5f, PursuerTemplates = [FindTemplate("Brawler"), FindTemplate("Helper")], NoPursuerObjective = new() };
        return new("ChaseLesson") { lesson, lesson.NoPursuerObjective };
    }

    static Template FindTemplate(string name) => Assets.Get<Template>(ChaseTemplates.PathPrefix + name)!;

    static SceneObject RemoveEnemies(SceneObject chunk)
    {
        var piece = chunk.Get<MapChunk>()!;
        foreach (SEnemy enemy in piece.Enemies)
            enemy.Object.SetParent(null);
        piece.Enemies = [];
        return chunk;
    }
}
