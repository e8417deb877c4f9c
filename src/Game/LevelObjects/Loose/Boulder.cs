using Mirevale.Gameplay.Stages;

namespace Mirevale.LevelObjects.Loose;

/// <summary>A ball of stone that rumbles as it rolls.</summary>
public class Boulder : Component
{
    /// <summary>From its middle to the chest of somebody whom it runs into.</summary>
    const float Reach = 1.3f;

    public Body Body;
    public SpeedSound Rumble;

    /// <summary>Who runs up there is knocked off his feet when it catches up with him.</summary>
    public StageController? Chased;

    protected override void OnFixedStep()
    {
        Rumble.Speed = Math.Abs(Body.Spin) * Object.Scale.X;
        if (Chased is { State.Value: StageState.AfterStart, Stick: { } runner } && Vector2.Distance(Object.Position, runner.GetCurrentRootT().Position) < Reach * Object.Scale.X)
            Chased.ForceExitStage();
    }
}
