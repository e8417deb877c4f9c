using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Chunks;

namespace Mirevale.LevelObjects.Chase;

/// <summary>The endless road with nobody on it, and those who send others after the player there.</summary>
static class ChaseRoad
{
    const string Jungle = "Prefabs/Chunks/Jungle_";

    static readonly string[] Pieces = ["Flat", "Hill", "Dip", "Ramp", "Bridge"];

    /// <summary>One for each time that the boss comes back.</summary>
    static readonly string[] LaterPieces = ["LongBridge", "Slope"];

    [AtStart]
    static void AddPieces()
    {
        foreach (string piece in Pieces.Concat(LaterPieces))
            Templates.Add(ChaseTemplates.Prefabs + piece, () => Emptied(Assets.Get<Template>(Jungle + piece)!.Build()));
    }

    [Template(ChaseTemplates.Prefabs + "Road")]
    static SceneObject Road()
    {
        SceneObject road = Assets.Get<Template>("Prefabs/LevelObjects/EndlessRoad")!.Build();
        var chunks = road.Get<MapChunkSystem>()!;
        (chunks.ChunkTemplates, chunks.DeletePassedChunks) = ([.. Pieces.Select(Find)], false);   // he may drive all the way back
        return road;
    }

    [Template("Prefabs/Scripts/BossfightControllerJungle")]
    static SceneObject Fight() => new("BossfightControllerJungle")
    {
        new BossfightControllerJungle { EnemyJeepTemplate = Find("Helper"), BossJeepTemplate = Find("Boss"), FinalChunkTemplate = Assets.Get<Template>(Jungle + "Goal")!, LaterPieces = [.. LaterPieces.Select(Find)] },
    };

    [Template("Prefabs/Scripts/ChaseLesson")]
    static SceneObject Lesson()
    {
        var lesson = new ChaseLesson { Patience = 1.5f, Company = [Find("Brawler"), Find("Helper")], Alone = new() };
        return new("ChaseLesson") { lesson, lesson.Alone };
    }

    static Template Find(string name) => Assets.Get<Template>(ChaseTemplates.Prefabs + name)!;

    static SceneObject Emptied(SceneObject chunk)
    {
        var piece = chunk.Get<MapChunk>()!;
        foreach (SEnemy enemy in piece.Enemies)
            enemy.Object.SetParent(null);
        piece.Enemies = [];
        return chunk;
    }
}
