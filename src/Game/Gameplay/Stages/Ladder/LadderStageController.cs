using Mirevale.Gameplay.Roles;
using Mirevale.Hud.Stages.Ladder;

namespace Mirevale.Gameplay.Stages.Ladder;

/// <summary>A ladder that the player climbs, and from which he jumps as he aims. Whoever catches it in his fall gets on as well.</summary>
public partial class LadderStageController : WaitingStageController<LadderStageController, StageScreen_Ladder>, IValidatable
{
    const float ArrowAlpha = 0.6f, ArrowFade = 0.3f;

    /// <summary>Game seconds after a jump until the ladder can be caught again, and until its arrow fades.</summary>
    const float GrabCooldown = 1, ArrowFadeDelay = 1.3f;

    public enum LadderClimbProgress
    {
        start = 0,
        middle = 1,
        end = 2,
    }

    /// <summary>All pictures below it fade together.</summary>
    public SceneObject arrow;

    /// <summary>In metres a second.</summary>
    public float climbSpeedDst = 1.5f;

    /// <summary>In degrees a real second.</summary>
    public float RotateJumpDirectionSpeed = 180;

    /// <summary>In degrees, in the world. It may go round and round.</summary>
    public float jumpAngle;

    /// <summary>Multiplies the speed with which the figure is thrown.</summary>
    public float jumpForceModifier;

    /// <summary>How far up the player begins, and is brought back to, in metres.</summary>
    public float StartHeight;

    /// <summary>Entered by whoever reaches the top.</summary>
    public StageController? nextStageController;

    Routine? _cooldown;
    Vector2 _lastPlayerPosition;

    public override StageType Type => StageType.Ladder;

    public LadderClimbProgress climbProgress { get; private set; }

    /// <summary>False while the figure is still on its way onto the ladder.</summary>
    public bool canClimb { get; set; }

    /// <summary>How far the figure is up its path, in metres.</summary>
    public float ladderClimbProgress { get; private set; }
    public float maxLadderClimbProgress => Vector2.Distance(playerPathStartPoint.Position, playerPathEndPoint.Position);

    /// <summary>Where in its clip the figure must be so that its hands are on the rungs: it takes a unit of the ladder each time.</summary>
    public float ClimbPhase => ladderClimbProgress / ladderUnitLength % 1;

    /// <summary>How far the figure climbs in a step of physics.</summary>
    public Vector2 playerVelocity { get; private set; }

    public override void Tick()
    {
        if (canClimb && State.Value == StageState.AfterStart && Screen != null)
        {
            jumpAngle -= Screen.JumpDirectionInput * RotateJumpDirectionSpeed * Clock.RealDelta;
            ClimbInput(Screen.ClimbInput);
        }
        (arrow.Position, arrow.Angle) = (SPlayer.instance.controller.animationController.GetLimb("spine0")!.GetTransform().Position, jumpAngle);
        if (climbProgress == LadderClimbProgress.end && nextStageController.Exists())
            GoToNextStage(nextStageController);
    }

    /// <summary>From −1, down, to 1, up.</summary>
    public void ClimbInput(float input)
    {
        if (State.Value == StageState.None)
            return;
        float before = ladderClimbProgress, top = maxLadderClimbProgress;
        ladderClimbProgress = Math.Clamp(before + climbSpeedDst * input * Clock.Delta, 0, top);
        SPlayer.instance.LadderClimbInput(ladderClimbProgress == before ? 0 : input);
        climbProgress = ladderClimbProgress >= top ? LadderClimbProgress.end : ladderClimbProgress > 0 ? LadderClimbProgress.middle : LadderClimbProgress.start;
    }

    /// <summary>Moves the figure up by a share of the way that is left.</summary>
    public void SetLadderClimbProgress(float percent) => ladderClimbProgress = float.Lerp(ladderClimbProgress, maxLadderClimbProgress, Math.Clamp(percent, 0, 1));

    public void Jump()
    {
        if (State.Value == StageState.None)
            return;
        SPlayer.instance.PerformLadderJump(new() { jumpAngle = jumpAngle, jumpForceModifier = jumpForceModifier });
        RemoveStick();
    }

    /// <summary>Shakes the figure off.</summary>
    [SceneCall]
    public void ForcedDrop()
    {
        if (State.Value == StageState.None)
            return;
        Stick!.LadderForcedDrop(playerVelocity);
        RemoveStick();
    }

    public void ActivateArrow(bool active)
    {
        foreach (SpriteVisual picture in arrow.GetAllInChildren<SpriteVisual>())
            picture.TweenAlpha(active ? ArrowAlpha : 0, ArrowFade).With(Ease.InExpo);
    }

    IEnumerable<string> IValidatable.Validate()
    {
        if (jumpForceModifier == 0)
            yield return "jumpForceModifier is 0: nobody gets off.";
        if (grabColliderRadius == 0)
            yield return "grabColliderRadius is 0: nobody can catch it.";
    }

    protected override void OnStickAdded()
    {
        base.OnStickAdded();
        _cooldown?.Stop();
        canClimb = true;
        if (LevelController.instance is { IsFirstStageThisRound: true } or { IsReturning: true })
            ladderClimbProgress = Math.Min(StartHeight, maxLadderClimbProgress);
        _lastPlayerPosition = GetPlayerLadderPoint(ladderClimbProgress / maxLadderClimbProgress);
        SPlayer.instance.stageHandler.InitializeLadderStage(this);
        ActivateGrabTriggerColliders(false);
        Screen?.OnForcedJumpEvent += JumpIfReady;
        if (GameSystem.inst.IsPlaying)
            Begin();   // also for who came here on wheels, and so has left no stage yet
        else
            AwaitStart();
    }

    protected override void Begin() => Run(Start());

    protected override void OnStickRemoving()
    {
        base.OnStickRemoving();
        ladderClimbProgress = 0;
        climbProgress = LadderClimbProgress.start;
        _cooldown = Run(CoolDown());
    }

    /// <summary>The figure is held on its way up, wherever the ladder goes.</summary>
    protected override void OnLateFrame()
    {
        if (Stick == null)
            return;
        Vector2 position = GetPlayerLadderPoint(ladderClimbProgress / maxLadderClimbProgress);
        SceneObject skeleton = Stick.animationController.animationObjectTransform;
        (skeleton.Position, skeleton.Angle) = (position, GetLadderRotation());
        if (Clock.Delta > 0)
            playerVelocity = (position - _lastPlayerPosition) * (Clock.Step / Clock.Delta);
        _lastPlayerPosition = position;
    }

    void JumpIfReady()
    {
        if (canClimb)
            Jump();
    }

    IEnumerator<After> Start()
    {
        yield return After.FrameEnd;
        if (State.Value != StageState.BeforeStart)
            yield break;
        State.Value = StageState.AfterStart;
        ActivateArrow(true);
    }

    /// <summary>Who has just jumped off doesn't catch it again at once.</summary>
    IEnumerator<After> CoolDown()
    {
        yield return After.Seconds(GrabCooldown);
        ActivateGrabTriggerColliders(true);
        yield return After.Seconds(ArrowFadeDelay - GrabCooldown);
        ActivateArrow(false);
    }
}
