using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.View;
using Mirevale.Hud.Stages.Jump;

namespace Mirevale.Gameplay.Stages.Jump;

/// <summary>A ledge from which the figure jumps as the player aims. Angles in degrees.</summary>
public class JumpStageController : WaitingStageController<JumpStageController, StageScreen_Jump>, IValidatable
{
    /// <summary>Where the figure's hip is while it waits. Its right is the way ahead.</summary>
    public SceneObject playerInitializationPoint;
    public SceneObject arrow;
    public SpriteVisual arrowSpriteRend;
    public float minAngle = -45, maxAngle = 80;

    /// <summary>Multiplies the speed with which the figure is thrown.</summary>
    public float jumpForceModifier;

    /// <summary>The angles don't turn with the stage.</summary>
    public bool angleIsGlobal;

    /// <summary>Real seconds from one limit to the other.</summary>
    public float FullRotateDuration = 0.4f;

    Color _arrowStartColor;

    /// <summary>From the lowest angle at 0 to the highest at 1.</summary>
    float _anglePercent = 0.5f;

    public override StageType Type => StageType.Jump;

    /// <summary>The direction of the last jump, in the world.</summary>
    public float jumpAngle { get; private set; }

    float BaseAngle => angleIsGlobal ? 0 : GetStageRotation();

    public override void Init()
    {
        base.Init();
        _arrowStartColor = arrowSpriteRend.Color;
        stageFlag.Object.Angle = BaseAngle;
        ActivateArrow(false);
    }

    public override void Tick()
    {
        arrowSpriteRend.Color = _arrowStartColor.Faded(0.4f + 0.6f * (float)Math.Abs(Math.Sin(Clock.Now * Math.PI)));
        if (State.Value == StageState.AfterStart && Screen != null)
            _anglePercent = Math.Clamp(_anglePercent - Screen.RotationDirection * Clock.RealDelta / FullRotateDuration, 0, 1);
        UpdateArrowLocation(_anglePercent);
        if (arrow.Active)
            CameraFollow.inst!.AimDirection = arrow.Right;
    }

    public void ActivateArrow(bool active) => arrow.Active = active;

    public void UpdateArrowLocation(float progress)
    {
        if (SPlayer.instance.Exists())
            SetArrowLocation(SPlayer.instance.controller.animationController.GetLimb("spine0")!.GetTransform().Position, float.Lerp(minAngle, maxAngle, progress) + BaseAngle);
    }

    public void SetArrowLocation(Vector2 position, float rotation) => (arrow.Position, arrow.Angle) = (position, rotation);

    /// <summary>Between angles that are more than half a turn apart it goes the short way round.</summary>
    public void StartJumpMotion(float progress)
    {
        ActivateArrow(false);
        SPlayer.instance.controller.SetState(SCState.animation);
        jumpAngle = Utils.ClampAngle360(BaseAngle + minAngle + Geometry.NormalizeAngle(maxAngle - minAngle) * progress);
        SPlayer.instance.PerformJump(new()
        {
            jumpAngle = jumpAngle,
            jumpForceModifier = jumpForceModifier,
            angleIsGlobal = angleIsGlobal,
            stageRotation = Utils.ClampAngle360(GetStageRotation()),
        });
        RemoveStick();
    }

    /// <summary>In degrees.</summary>
    public float GetStageRotation() => Geometry.AngleOf(GetStageDirection());

    public Vector2 GetStageDirection() => playerInitializationPoint.Right;

    IEnumerable<string> IValidatable.Validate() => jumpForceModifier == 0 ? ["jumpForceModifier is 0: nobody gets off."] : [];

    protected override void OnStickAdded()
    {
        base.OnStickAdded();
        _anglePercent = 0.5f;
        ActivateArrow(false);
        SPlayer.instance.stageHandler.InitializeJumpStage(this);
        Screen?.OnJumpEvent += () => StartJumpMotion(_anglePercent);
        AwaitStart();
    }

    protected override void Begin()
    {
        State.Value = StageState.AfterStart;
        UpdateArrowLocation(_anglePercent);
        ActivateArrow(true);
    }
}
