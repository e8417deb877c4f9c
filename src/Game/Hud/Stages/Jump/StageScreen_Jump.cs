using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Jump;

namespace Mirevale.Hud.Stages.Jump;

/// <summary>Aims a jump from standing.</summary>
public class StageScreen_Jump : StageControlScreen<JumpStageController>
{
    public SceneObject BeforeStartGroup;
    public SceneObject AfterStartGroup;
    public MButton LeftButton;
    public MButton RightButton;
    public MButton ForcedJumpButton;
    public MButton StartButton;

    public event Action? OnStartEvent;
    public event Action? OnJumpEvent;

    /// <summary>1 turns the arrow clockwise.</summary>
    public int RotationDirection { get; private set; }

    public override void Init()
    {
        base.Init();
        StartButton.OnClickEvent += () => OnStartEvent?.Invoke();
        ForcedJumpButton.OnClickEvent += () => OnJumpEvent?.Invoke();
        this.Follow(Stage.State, OnStateChanged);
    }

    public override void Tick() => RotationDirection = GetDirection(LeftButton, RightButton);

    public override void Dispose() => RotationDirection = 0;

    void OnStateChanged(StageState previous, StageState next)
    {
        if (next != StageState.AfterStart)
            return;
        BeforeStartGroup.Active = false;
        AfterStartGroup.Active = true;
    }
}
