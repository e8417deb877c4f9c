using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Chunks;

namespace Mirevale.LevelObjects.Chase;

/// <summary>The endless road with nobody on it, and those who send others after the player there.</summary>
static class ChaseRoad
{
    const string Jungle = "Prefabs/Chunks/Jungle_";

    static readonly string[] Chunks = ["Flat", "Hill", "Dip", "Ramp", "Bridge"];

    /// <summary>One for each time that the boss comes back.</summary>
    static readonly string[] LaterChunks = ["LongBridge", "Slope"];

    [AtStart]
    static void AddChunks()
    {
        foreach (string piece in Chunks.Concat(LaterChunks))
            Templates.Add(ChaseTemplates.Prefabs + piece, () => RemoveEnemies(Assets.Get<Template>(Jungle + piece)!.Build()));
    }

    [Template(ChaseTemplates.Prefabs + "Road")]
    static SceneObject Road()
    {
        SceneObject road = Assets.Get<Template>("Prefabs/LevelObjects/EndlessRoad")!.Build();
        var chunks = road.Get<MapChunkSystem>()!;
        (chunks.ChunkTemplates, chunks.DeletePassedChunks) = ([.. Chunks.Select(FindTemplate)], false);   // he may drive all the way back
        return road;
    }

    [Template("Prefabs/Scripts/BossfightControllerJungle")]
    static SceneObject Fight() => new("BossfightControllerJungle")
    {
        new BossfightControllerJungle { EnemyJeepTemplate = FindTemplate("Helper"), BossJeepTemplate = FindTemplate("Boss"), FinalChunkTemplate = Assets.Get<Template>(Jungle + "Goal")!, LaterChunks = [.. LaterChunks.Select(FindTemplate)] },
    };

    [Template("Prefabs/Scripts/ChaseLesson")]
    static SceneObject Lesson()
    {
        var lesson = new ChaseLesson { WeaponHintDelay = 1.5f, PursuerTemplates = [FindTemplate("Brawler"), FindTemplate("Helper")], NoPursuerObjective = new() };
        return new("ChaseLesson") { lesson, lesson.NoPursuerObjective };
    }

    static Template FindTemplate(string name) => Assets.Get<Template>(ChaseTemplates.Prefabs + name)!;

    static SceneObject RemoveEnemies(SceneObject chunk)
    {
        var piece = chunk.Get<MapChunk>()!;
        foreach (SEnemy enemy in piece.Enemies)
            enemy.Object.SetParent(null);
        piece.Enemies = [];
        return chunk;
    }
}
