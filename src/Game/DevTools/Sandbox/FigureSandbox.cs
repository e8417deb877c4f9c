using Mirevale.Core.Modes;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Sandbox;

/// <summary>A place to watch the figure and to try things on it. It needs no level.</summary>
public class FigureSandbox : GameMode
{
    /// <summary>Of a figure that stands idle.</summary>
    public const float HipHeight = 0.915f;

    /// <summary>Mouse, keys and camera: switched on once the figures are ready.</summary>
    public SceneObject? Tools;

    float _speed;

    /// <summary>The player's.</summary>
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

    /// <summary>All of it again, with the numbers as they stand in the files now.</summary>
    public static void Restart()
    {
        Assets.ForgetData();
        Game.ReloadScene().Forget();
    }

    /// <summary>Clips run on the spot: the ground that is won is ours to add. Whoever lies gets up first.</summary>
    public void Run(float speedPercent)
    {
        if (Figure.State.Value == SCState.physics)
        {
            GetUp(() => Run(speedPercent));
            return;
        }
        _speed = float.Lerp(SUtils.minRunSpeed, SUtils.maxRunSpeed, speedPercent);
        Figure.animationController.PlayRunAnimation(speedPercent);
    }

    /// <summary>The ragdoll is led to the idle figure, which stands where it lies.</summary>
    public static void GetUp(Action? onFinished = null)
    {
        StandIdle();
        Figure.lerpController.LerpPhysicsToAnimationIK(Figure, () =>
        {
            ShowAnimation();
            onFinished?.Invoke();
        });
    }

    /// <summary>At once.</summary>
    public static void Stand()
    {
        StandIdle();
        Figure.SetState(SCState.animation);
        Figure.EnableSPhysicsObject(false);
        ShowAnimation();
    }

    /// <summary>The ragdoll gets up by itself and walks, or lets itself fall.</summary>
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

    /// <summary>A ragdoll from now on, where it stands.</summary>
    public static void StartRagdoll(SController figure)
    {
        if (figure.State.Value != SCState.physics)
            figure.PerformRunJump(new());
    }

    /// <summary>A ragdoll can't be mirrored as it lies: it stands up for that.</summary>
    public static void SetFacing(SOrientation facing)
    {
        if (Figure.State.Value != SCState.animation)
            Stand();
        Figure.SetOrientation(facing);
        Figure.ikController.ApplyOrientation(facing);
    }

    /// <summary>Out of the run, or after a take-off. In degrees: 0 is to the right, 90 straight up.</summary>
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
        Vector2 next = runner.Position + new Vector2(SUtils.ToInt(Figure.Orientation) * _speed * Clock.Delta, 0);
        runner.Position = next with { Y = GetGroundHeight(next) + HipHeight };
    }

    static bool IsFigureRunning => Figure.State.Value == SCState.animation && Figure.animationController.anim.State() == "run";

    /// <summary>The skeleton alone, where the figure is.</summary>
    static void StandIdle()
    {
        Walk(Figure, enable: false);
        Vector2 hip = Figure.GetLimb("spine0").GetTransform().Position;
        Figure.animationController.Object.Position = hip with { Y = GetGroundHeight(hip) + HipHeight };
        Figure.animationController.PlayRunIdleAnimation();
    }

    static void ShowAnimation()
    {
        Figure.ShowSPhysicsObjectGraphics(false);
        Figure.ShowSAnimationObjectGraphics(true);
    }

    static float GetGroundHeight(Vector2 hip) => Physics.Raycast(hip, new(0, -1), 5, Figure.physicsController.groundedLayerMask, out RayHit hit) ? hit.Point.Y : 0;
}
