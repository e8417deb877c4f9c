using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud.Stages.Jump;

namespace Mirevale.Gameplay.Stages.Jump;

/// <summary>A ledge where the player aims and jumps. Angles are in degrees.</summary>
public class JumpStageController : WaitingStageController<JumpStageController, StageScreen_Jump>, IValidatable
{
    /// <summary>The hip position of the waiting figure. Its right axis points forward.</summary>
    public SceneObject playerInitializationPoint;
    public SceneObject arrow;
    public SpriteVisual arrowSpriteRend;
    public float minAngle = -45, maxAngle = 80;
    public float jumpForceModifier;   // multiplies the jump speed

    /// <summary>Whether angles are relative to the world rather than the stage.</summary>
    public bool angleIsGlobal;
    public float FullRotateDuration = 0.4f;   // seconds from one limit to the other, real time

    Color _arrowStartColor;

    /// <summary>The current aim, from 0 (lowest angle) to 1 (highest angle).</summary>
    float _anglePercent = 0.5f;

    public override StageType Type => StageType.Jump;

    /// <summary>The direction of the last jump, in world space.</summary>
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

    /// <summary>Jumps at the given aim, from 0 to 1. If the limits are more than 180° apart, the jump takes the short way round, unlike the arrow.</summary>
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

    public float GetStageRotation() => Geometry.AngleOf(GetStageDirection());

    public Vector2 GetStageDirection() => playerInitializationPoint.Right;

    IEnumerable<string> IValidatable.Validate()
    {
        if (jumpForceModifier == 0)
            yield return "jumpForceModifier is 0, so players can't jump off.";
        if (maxAngle - minAngle > 180)
            yield return "minAngle and maxAngle are more than 180° apart, so players don't jump where the arrow points.";
    }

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
