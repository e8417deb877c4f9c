using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Guards who stand in a row: the first who falls takes the others along. So does the wind of whoever flies past.</summary>
public class RowOfPins : Component
{
    /// <summary>In game seconds, from one to the next, and until each lies.</summary>
    const float FallInterval = 0.4f, FallTime = 0.8f;

    public List<SEnemy> Guards = [];

    Routine? _fall;

    protected override void OnStarted() => Guards.ForEach(guard => guard.controller.OnDieEvent += Fall);

    [SceneCall]
    public void Fall() => _fall ??= Run(FallInTurn());

    IEnumerator<After> FallInTurn()
    {
        foreach (SController guard in Guards.Select(static guard => guard.controller).Where(static guard => guard.condition != SCondition.dead))
        {
            yield return After.Seconds(FallInterval);
            guard.movement.GoLimp();
            this.Wait(guard.Die, FallTime);
        }
    }

    [Template("Prefabs/Scripts/RowOfPins")]
    static SceneObject Build() => new("RowOfPins") { new RowOfPins() };
}
