using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Makes the last guard wobble like a bowling pin until a spare wheel knocks it over.</summary>
public class LastPin : LevelHelper
{
    const float ReactionTime = 0.6f,   // seconds before the guard starts to wobble
        SwayTime = 2.2f,   // seconds until the wheel hits the guard
        WheelFlightTime = 0.75f,   // seconds
        FallTime = 0.8f;   // seconds until the guard dies
    const float MaxLean = 34,   // degrees
        SwayFrequency = 1.1f;   // swings per second

    static readonly Vector2 WheelStartOffset = new(-12, 1);   // from the guard to a point outside the view

    public SEnemy? Guard;
    public Body? Wheel;

    readonly List<SEnemy> _enemies = [];

    protected override void OnStarted() => this.Listen<EnemyDeathEvent>(_ =>
    {
        Scenes.All(_enemies);
        if (_enemies.TrueForAll(enemy => IsAlive(enemy) == (enemy == Guard)))
            Run(Wobble());
    });

    static bool IsAlive(SEnemy enemy) => enemy.controller.condition != SCondition.dead;

    IEnumerator<After> Wobble()
    {
        SPController body = Guard!.controller.physicsController;
        yield return After.Seconds(ReactionTime);
        if (!GameSystem.inst.HasEnded)
            ShowView(new() { target = body.GetPhysicsLimb("spine0")!.t, targetCamSize = 5, offset = new(-1, 0), inTransitionTime = 0.4f });
        bool isWheelComing = false;
        for (double startTime = Clock.Now; IsAlive(Guard!) && Clock.Now < startTime + SwayTime; )
        {
            float time = (float)(Clock.Now - startTime);
            if (!isWheelComing && time > SwayTime - WheelFlightTime)
            {
                isWheelComing = true;
                ThrowWheel(Wheel!, body.GetRootT().Position);
            }
            body.SetStabilizationLimbsJoints(MaxLean * time / SwayTime * MathF.Sin(time * SwayFrequency * MathF.Tau), spring: 1000, damper: 0.2f, maxForce: null);
            yield return After.Frame;
        }
        Guard!.controller.movement.GoLimp();
        yield return After.Seconds(FallTime);
        Guard!.controller.Die();
    }

    /// <summary>Throws the wheel at the guard. If the wheel is out of view, it starts from just outside the view.</summary>
    static void ThrowWheel(Body wheel, Vector2 guardPosition)
    {
        if (!CameraFollow.inst!.cam.View.Contains(wheel.Object.Position))
            wheel.Object.Position = guardPosition + WheelStartOffset;
        wheel.Velocity = (guardPosition - wheel.Object.Position) / WheelFlightTime - Physics.Gravity * WheelFlightTime / 2;
    }

    [Template("Prefabs/Scripts/LastPin")]
    static SceneObject Build() => new("LastPin") { new LastPin() };
}
