using Mirevale.Core.Modes;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Sandbox;

/// <summary>A game mode for watching and testing figures outside of levels.</summary>
public class FigureSandbox : GameMode
{
    public const float HipHeight = 0.915f;   // metres from the ground to the hip of a figure standing idle

    /// <summary>The mouse, keyboard and camera controls. They are activated once the figures are ready.</summary>
    public SceneObject? Tools;

    float _speed;

    /// <summary>The player's figure.</summary>
    public static SController Figure => SPlayer.instance.controller;

    public override Task Init()
    {
        SPlayer.instance = Scenes.First<SPlayer>()!;
        SPlayer.instance.InitializePlayer();
        foreach (SEnemy enemy in Scenes.All<SEnemy>())
            enemy.ConfigureEnemy();
        Tools?.Active = true;
        return Task.CompletedTask;
    }

    /// <summary>Restarts the scene and applies any changes to content files.</summary>
    public static void Restart()
    {
        Assets.ClearDataCache();
        Game.ReloadScene().Forget();
    }

    /// <summary>Makes the figure run, getting up first if necessary. Run clips animate on the spot, so <see cref="Tick"/> has to move the figure.</summary>
    public void Run(float relativeSpeed)
    {
        if (Figure.State.Value == SCState.physics)
        {
            GetUp(() => Run(relativeSpeed));
            return;
        }
        _speed = float.Lerp(SUtils.minRunSpeed, SUtils.maxRunSpeed, relativeSpeed);
        Figure.animationController.PlayRunAnimation(relativeSpeed);
    }

    /// <summary>Blends the ragdoll into the idle pose at its current position.</summary>
    public static void GetUp(Action? onFinished = null)
    {
        StandIdle();
        Figure.lerpController.LerpPhysicsToAnimationIK(Figure, () =>
        {
            ShowAnimation();
            onFinished?.Invoke();
        });
    }

    /// <summary>Makes the figure stand idle immediately.</summary>
    public static void Stand()
    {
        StandIdle();
        Figure.SetState(SCState.animation);
        Figure.EnableSPhysicsObject(false);
        ShowAnimation();
    }

    /// <summary>Makes the figure get up and walk as a ragdoll, or fall again.</summary>
    public static void Walk(SController figure, bool enable)
    {
        if (!enable)
        {
            figure.movement.GoLimp();
            figure.PlayStuntHard(FigureMovement.StretchedClip);
            return;
        }
        StartRagdoll(figure);
        figure.movement.Walk();
    }

    /// <summary>Turns the figure into a ragdoll, unless it already is one.</summary>
    public static void StartRagdoll(SController figure)
    {
        if (figure.State.Value != SCState.physics)
            figure.PerformRunJump(new());
    }

    /// <summary>Turns the figure to face left or right. Ragdolls stand up first.</summary>
    public static void SetFacing(SOrientation facing)
    {
        if (Figure.State.Value != SCState.animation)
            Stand();
        Figure.SetOrientation(facing);
        Figure.ikController.ApplyOrientation(facing);
    }

    /// <summary>Makes the figure jump at an angle in degrees: 0 is right, 90 is up. A running figure jumps immediately, while a standing one plays the take-off animation first.</summary>
    public void Jump(float angle)
    {
        if (IsFigureRunning)
            Figure.PerformRunJump(new() { jumpAngle = angle, speedPercent = 1 });
        else if (Figure.State.Value == SCState.animation)
            Figure.PerformJump(new() { jumpAngle = angle, angleIsGlobal = true });
    }

    public override void Tick()
    {
        if (!IsFigureRunning)
            return;
        SceneObject runner = Figure.animationController.Object;
        Vector2 newPosition = runner.Position + new Vector2(SUtils.ToInt(Figure.Orientation) * _speed * Clock.Delta, 0);
        runner.Position = newPosition with { Y = GetGroundHeight(newPosition) + HipHeight };
    }

    static bool IsFigureRunning => Figure.State.Value == SCState.animation && Figure.animationController.anim.GetStateName() == "run";

    /// <summary>Puts the skeleton in the idle pose at the figure's position.</summary>
    static void StandIdle()
    {
        Walk(Figure, enable: false);
        Vector2 hipPosition = Figure.GetLimb("spine0").GetTransform().Position;
        Figure.animationController.Object.Position = hipPosition with { Y = GetGroundHeight(hipPosition) + HipHeight };
        Figure.animationController.PlayRunIdleAnimation();
    }

    static void ShowAnimation()
    {
        Figure.ShowSPhysicsObjectGraphics(false);
        Figure.ShowSAnimationObjectGraphics(true);
    }

    static float GetGroundHeight(Vector2 hipPosition) => Physics.Raycast(hipPosition, new(0, -1), 5, Figure.physicsController.groundedLayerMask, out RayHit hit) ? hit.Point.Y : 0;
}
