using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Goals;

/// <summary>Keeps a stage closed until all enemies to its left are dead, because the player can't come back for them.</summary>
public class Rearguard : Component
{
    readonly List<SEnemy> _enemies = [];

    public SceneObject? Entrance;   // the stage's entrance, open once all enemies to its left are dead
    public SceneObject? Flag;   // the stage's flag, visible while the entrance is open

    /// <summary>Returns whether a stage is closed because the player has left an enemy alive to the left of <paramref name="x"/>.</summary>
    public static bool IsBlockedAt(float x) => Scenes.All<Rearguard>().Exists(guard => guard.Entrance is { Active: false } && guard.HasEnemyLeftOf(x));

    protected override void OnFrame()
    {
        if (Entrance is not { Active: false })
            return;
        Scenes.All(_enemies);
        SetOpen(!HasEnemyLeftOf(Entrance.Position.X));
    }

    bool HasEnemyLeftOf(float x) => _enemies.Exists(enemy => enemy.controller.condition != SCondition.dead && enemy.controller.GetCurrentRootT().Position.X <= x);

    protected override void OnStarted() => SetOpen(false);

    void SetOpen(bool isOpen)
    {
        Entrance?.Active = isOpen;
        Flag?.Active = isOpen;
    }

    [Template("Prefabs/LevelObjects/Rearguard")]
    static SceneObject Build() => new("Rearguard") { new Rearguard() };
}
