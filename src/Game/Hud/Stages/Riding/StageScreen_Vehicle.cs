using Mirevale.Gameplay.Stages.Riding;

namespace Mirevale.Hud.Stages.Riding;

/// <summary>The controls before a ride: choosing a pose and setting off.</summary>
public class StageScreen_Vehicle : StageControlScreen<VehicleStageController>
{
    public MButton StartButton;
    public MButton PoseButton;

    public event Action? OnStartEvent;
    public event Action? OnSwapPoseEvent;

    public override void Init()
    {
        base.Init();
        StartButton.OnClickEvent += () => OnStartEvent?.Invoke();
        PoseButton.OnClickEvent += () => OnSwapPoseEvent?.Invoke();
    }

    /// <summary>Shows the pose button if there's a choice. Checks this every frame, because the player can switch vehicles in the shop.</summary>
    public override void Tick() => PoseButton.EnableRootGO(Stage.Vehicle is { Poses.Count: > 1 });
}
