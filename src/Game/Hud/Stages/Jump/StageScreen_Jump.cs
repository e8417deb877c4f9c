using Mirevale.Gameplay.Stages.Jump;

namespace Mirevale.Hud.Stages.Jump;

/// <summary>The controls for aiming a standing jump.</summary>
public class StageScreen_Jump : WaitingStageScreen<JumpStageController>
{
    public MButton LeftButton;
    public MButton RightButton;
    public MButton ForcedJumpButton;

    public event Action? OnJumpEvent;

    public int RotationDirection { get; private set; }   // −1 turns the arrow counter-clockwise, 1 clockwise

    public override void Init()
    {
        base.Init();
        ForcedJumpButton.OnClickEvent += () => OnJumpEvent?.Invoke();
    }

    public override void Tick() => RotationDirection = GetDirection(LeftButton, RightButton, Stage.arrow.Angle);

    public override void Dispose() => RotationDirection = 0;
}
