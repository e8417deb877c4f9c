using Mirevale.Gameplay.Stages.Riding;

namespace Mirevale.Hud.Stages.Riding;

/// <summary>Before the ride: how he sits, and off.</summary>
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

    /// <summary>The shop may have brought another vehicle.</summary>
    public override void Tick() => PoseButton.EnableRootGO(Stage.Vehicle is { Poses.Count: > 1 });
}
