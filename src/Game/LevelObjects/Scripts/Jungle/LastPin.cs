using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.View;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>The last guard who still stands has seen what happened to the others, and sways. He would have kept his balance, but for the spare wheel.</summary>
public class LastPin : LevelHelper
{
    /// <summary>In game seconds, until he understands, until the wheel is there, for how long it is seen to come, and until he lies.</summary>
    const float Fright = 0.6f, Swaying = 2.2f, Flight = 0.75f, Drop = 0.8f;

    /// <summary>In degrees, and swings a second.</summary>
    const float Lean = 34, Pace = 1.1f;

    /// <summary>Seen from him, outside the picture.</summary>
    static readonly Vector2 Origin = new(-12, 1);

    public SEnemy? Guard;
    public Body? Wheel;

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
        bool isComing = false;
        for (double begun = Clock.Now; IsAlive(Guard!) && Clock.Now < begun + Swaying; )
        {
            float time = (float)(Clock.Now - begun);
            if (!isComing && time > Swaying - Flight)
            {
                isComing = true;
                Bowl(Wheel!, body.GetRootT().Position);
            }
            body.SetStabilizationLimbsJoints(Lean * time / Swaying * MathF.Sin(time * Pace * MathF.Tau), spring: 1000, damper: 0.2f, maxForce: null);
            yield return After.Frame;
        }
        Guard!.controller.moves.Slacken();
        yield return After.Seconds(Drop);
        Guard!.controller.Die();
    }

    /// <summary>Nobody has seen where it was in the meantime.</summary>
    static void Bowl(Body wheel, Vector2 pin)
    {
        if (!CameraFollow.inst!.cam.View.Contains(wheel.Object.Position))
            wheel.Object.Position = pin + Origin;
        wheel.Velocity = (pin - wheel.Object.Position) / Flight - Physics.Gravity * Flight / 2;
    }

    [Template("Prefabs/Scripts/LastPin")]
    static SceneObject Build() => new("LastPin") { new LastPin() };
}
