using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Makes a row of guards topple one after another, like bowling pins, as soon as one of them dies.</summary>
public class RowOfPins : Component
{
    const float FallInterval = 0.4f,   // seconds from one guard to the next
        FallTime = 0.8f;   // seconds until a toppling guard dies

    public List<SEnemy> Guards = [];

    Routine? _fallRoutine;

    protected override void OnStarted() => Guards.ForEach(guard => guard.controller.OnDieEvent += Fall);

    [SceneCall]
    public void Fall() => _fallRoutine ??= Run(FallInTurn());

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
