using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>The last guard who still stands has seen what happened to the others: he sways, and drops off his rock.</summary>
public class LastPin : LevelHelper
{
    /// <summary>In game seconds, until he understands, until he loses his balance, and until he lies below.</summary>
    const float Fright = 0.6f, Swaying = 2.2f, Drop = 0.8f;

    /// <summary>In degrees, and swings a second.</summary>
    const float Lean = 34, Pace = 1.1f;

    /// <summary>In metres a second, towards the edge.</summary>
    const float Push = 4;

    public SEnemy? Guard;

    readonly List<SEnemy> _all = [];

    protected override void OnStarted() => this.Listen<EnemyDeathEvent>(_ =>
    {
        Scenes.All(_all);
        if (_all.TrueForAll(each => IsAlive(each) == (each == Guard)))
            Run(Wobble());
    });

    static bool IsAlive(SEnemy enemy) => enemy.controller.condition != SCondition.dead;

    IEnumerator<After> Wobble()
    {
        SPController body = Guard!.controller.physicsController;
        yield return After.Seconds(Fright);
        if (!GameSystem.inst.HasEnded)
            Show(new() { target = body.GetPhysicsLimb("spine0")!.t, targetCamSize = 5, offset = new(-1, 0), inTransitionTime = 0.4f });
        for (double begun = Clock.Now; IsAlive(Guard!) && Clock.Now < begun + Swaying; )
        {
            float time = (float)(Clock.Now - begun);
            body.SetStabilizationLimbsJoints(Lean * time / Swaying * MathF.Sin(time * Pace * MathF.Tau), spring: 1000, damper: 0.2f, maxForce: null);
            yield return After.Frame;
        }
        Guard!.controller.moves.Slacken();
        foreach (SPhysicsLimb limb in body.physicsLimbs)
            limb.rb.Velocity += new Vector2(-Push, 0);
        yield return After.Seconds(Drop);
        Guard!.controller.Die();
    }

    [Template("Prefabs/Scripts/LastPin")]
    static SceneObject Build() => new("LastPin") { new LastPin() };
}
