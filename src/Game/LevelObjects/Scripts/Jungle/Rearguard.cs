using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Nobody gets on to the next stage while a foe lives behind it: there is no way back to him.</summary>
public class Rearguard : Component
{
    readonly List<SEnemy> _foes = [];

    /// <summary>Of the stage. It is open as soon as all are dead who stand to the left of it.</summary>
    public SceneObject? Entrance;

    protected override void OnFrame()
    {
        if (Entrance is not { Active: false })
            return;
        Scenes.All(_foes);
        Entrance.Active = _foes.TrueForAll(foe => foe.controller.condition == SCondition.dead || foe.controller.GetCurrentRootT().Position.X > Entrance.Position.X);
    }

    protected override void OnStarted() => Entrance?.Active = false;

    [Template("Prefabs/Scripts/Rearguard")]
    static SceneObject Build() => new("Rearguard") { new Rearguard() };
}
