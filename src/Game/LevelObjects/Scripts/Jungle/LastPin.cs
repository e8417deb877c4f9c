using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>The last guard who still stands has seen what happened to the others, and sways. He would have kept his balance, but for the spare wheel.</summary>
public class LastPin : LevelHelper
{
    /// <summary>In game seconds, until he understands, until the wheel is there, for how long it is seen to come, and until he lies.</summary>
    const float ReactionTime = 0.6f, SwayTime = 2.2f, WheelFlightTime = 0.75f, FallTime = 0.8f;

    /// <summary>In degrees, and swings a second.</summary>
    const float MaxLean = 34, SwayFrequency = 1.1f;

    /// <summary>Seen from him, outside the picture.</summary>
    static readonly Vector2 WheelStartOffset = new(-12, 1);

    public SEnemy? Guard;
    public Body? Wheel;

    readonly List<SEnemy> _enemies = [];

    protected override void OnStarted() => this.Listen<EnemyDeathEvent>(_ =>
    {
        Scenes.All(_enemies);
        if (_enemies.TrueForAll(each => IsAlive(each) == (each == Guard)))
            Run(Wobble());
    });

    static bool IsAlive(SEnemy enemy) => enemy.controller.condition != SCondition.dead;

    IEnumerator<After> Wobble()
    {
        SPController body = Guard!.controller.physicsController;
        yield return After.Seconds(ReactionTime);
        if (!GameSystem.inst.HasEnded)
            ShowView(new() { target = body.GetPhysicsLimb("spine0")!.t, targetCamSize = 5, offset = new(-1, 0), inTransitionTime = 0.4f });
        bool isComing = false;
        for (double startTime = Clock.Now; IsAlive(Guard!) && Clock.Now < startTime + SwayTime; )
        {
            float time = (float)(Clock.Now - startTime);
            if (!isComing && time > SwayTime - WheelFlightTime)
            {
                isComing = true;
                ThrowWheel(Wheel!, body.GetRootT().Position);
            }
            body.SetStabilizationLimbsJoints(MaxLean * time / SwayTime * MathF.Sin(time * SwayFrequency * MathF.Tau), spring: 1000, damper: 0.2f, maxForce: null);
            yield return After.Frame;
        }
        Guard!.controller.movement.GoLimp();
        yield return After.Seconds(FallTime);
        Guard!.controller.Die();
    }

    /// <summary>Nobody has seen where it was in the meantime.</summary>
    static void ThrowWheel(Body wheel, Vector2 guardPosition)
    {
        if (!CameraFollow.inst!.cam.View.Contains(wheel.Object.Position))
            wheel.Object.Position = guardPosition + WheelStartOffset;
        wheel.Velocity = (guardPosition - wheel.Object.Position) / WheelFlightTime - Physics.Gravity * WheelFlightTime / 2;
    }

    [Template("Prefabs/Scripts/LastPin")]
    static SceneObject Build() => new("LastPin") { new LastPin() };
}
