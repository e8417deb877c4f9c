using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Goals;

/// <summary>Nobody gets on to the next stage while a foe lives behind it: from there is no way back to him.</summary>
public class Rearguard : Component
{
    readonly List<SEnemy> _enemies = [];

    /// <summary>Of the stage. It is open as soon as all are dead who stand to the left of it.</summary>
    public SceneObject? Entrance;

    /// <summary>Of the stage, too: it is raised when the way is open. Nobody has to walk past it.</summary>
    public SceneObject? Flag;

    /// <summary>Who stands there has jumped over somebody.</summary>
    public static bool IsBlockedAt(float x) => Scenes.All<Rearguard>().Exists(guard => guard.Entrance is { Active: false } && guard.HasEnemyBefore(x));

    protected override void OnFrame()
    {
        if (Entrance is not { Active: false })
            return;
        Scenes.All(_enemies);
        SetOpen(!HasEnemyBefore(Entrance.Position.X));
    }

    bool HasEnemyBefore(float x) => _enemies.Exists(enemy => enemy.controller.condition != SCondition.dead && enemy.controller.GetCurrentRootT().Position.X <= x);

    protected override void OnStarted() => SetOpen(false);

    void SetOpen(bool isOpen)
    {
        Entrance?.Active = isOpen;
        Flag?.Active = isOpen;
    }

    [Template("Prefabs/LevelObjects/Rearguard")]
    static SceneObject Build() => new("Rearguard") { new Rearguard() };
}
