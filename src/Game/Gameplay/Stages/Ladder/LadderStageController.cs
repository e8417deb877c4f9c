using Mirevale.Gameplay.Roles;
using Mirevale.Hud.Stages.Ladder;

namespace Mirevale.Gameplay.Stages.Ladder;

/// <summary>A ladder the player can climb and jump off in any direction. It can also be grabbed in mid-air.</summary>
public partial class LadderStageController : WaitingStageController<LadderStageController, StageScreen_Ladder>, IValidatable
{
    const float ArrowAlpha = 0.6f, ArrowFadeTime = 0.3f;

    const float GrabCooldown = 1,   // seconds after a figure leaves until it can grab the ladder again
        ArrowFadeDelay = 1.3f;   // seconds until the arrow fades

    public enum LadderClimbProgress
    {
        start = 0,
        middle = 1,
        end = 2,
    }

    /// <summary>The parent of the arrow's sprites, which fade together.</summary>
    public SceneObject arrow;
    public float climbSpeedDst = 1.5f;   // m/s
    public float RotateJumpDirectionSpeed = 180;   // degrees per second, real time

    /// <summary>The direction of the jump in degrees, in world space. Can exceed a full turn.</summary>
    public float jumpAngle;
    public float jumpForceModifier;   // multiplies the jump speed

    /// <summary>How far up the ladder the player starts, in metres. Also applies after a return to the checkpoint.</summary>
    public float StartHeight;

    /// <summary>The stage to enter when the player reaches the top, if any.</summary>
    public StageController? nextStageController;

    Routine? _cooldown;
    Vector2 _lastPlayerPosition;

    public override StageType Type => StageType.Ladder;

    public LadderClimbProgress climbProgress { get; private set; }

    /// <summary>Whether the player can climb. False while the figure is still getting onto the ladder.</summary>
    public bool canClimb { get; set; }

    /// <summary>How far the figure has climbed, in metres.</summary>
    public float ladderClimbProgress { get; private set; }
    public float maxLadderClimbProgress => Vector2.Distance(playerPathStartPoint.Position, playerPathEndPoint.Position);

    /// <summary>The phase of the climbing clip, from 0 to 1. One cycle covers one unit of the ladder, which keeps the hands on the rungs.</summary>
    public float ClimbPhase => ladderClimbProgress / ladderUnitLength % 1;

    public Vector2 playerVelocity { get; private set; }   // metres per physics step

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

    /// <summary>Climbs up or down. Inputs of 1 and −1 are full speed.</summary>
    public void ClimbInput(float input)
    {
        if (State.Value == StageState.None)
            return;
        float previousProgress = ladderClimbProgress, top = maxLadderClimbProgress;
        ladderClimbProgress = Math.Clamp(previousProgress + climbSpeedDst * input * Clock.Delta, 0, top);
        SPlayer.instance.LadderClimbInput(ladderClimbProgress == previousProgress ? 0 : input);
        climbProgress = ladderClimbProgress >= top ? LadderClimbProgress.end : ladderClimbProgress > 0 ? LadderClimbProgress.middle : LadderClimbProgress.start;
    }

    /// <summary>Moves the figure up by a fraction of the remaining distance.</summary>
    public void SetLadderClimbProgress(float percent) => ladderClimbProgress = float.Lerp(ladderClimbProgress, maxLadderClimbProgress, Math.Clamp(percent, 0, 1));

    public void Jump()
    {
        if (State.Value == StageState.None)
            return;
        SPlayer.instance.PerformLadderJump(new() { jumpAngle = jumpAngle, jumpForceModifier = jumpForceModifier });
        RemoveStick();
    }

    /// <summary>Makes the figure fall off the ladder.</summary>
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
        foreach (SpriteVisual sprite in arrow.GetAllInChildren<SpriteVisual>())
            sprite.TweenAlpha(active ? ArrowAlpha : 0, ArrowFadeTime).With(Ease.InExpo);
    }

    IEnumerable<string> IValidatable.Validate()
    {
        if (jumpForceModifier == 0)
            yield return "jumpForceModifier is 0, so players can't jump off.";
        if (grabColliderRadius == 0)
            yield return "grabColliderRadius is 0, so players can't grab the ladder.";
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
            Begin();   // start immediately: after a vehicle stage, the ladder still counts as the first stage, so AwaitStart would wait for the start button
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

    /// <summary>Keeps the figure on the ladder even if the ladder moves.</summary>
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

    /// <summary>Keeps the ladder from catching a figure that has only just jumped off.</summary>
    IEnumerator<After> CoolDown()
    {
        yield return After.Seconds(GrabCooldown);
        ActivateGrabTriggerColliders(true);
        yield return After.Seconds(ArrowFadeDelay - GrabCooldown);
        ActivateArrow(false);
    }
}
