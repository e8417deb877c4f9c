using Mirevale.Gameplay.Stages;

namespace Mirevale.LevelObjects.Loose;

/// <summary>A ball of stone that rumbles as it rolls.</summary>
public class Boulder : Component
{
    /// <summary>From its middle to the chest of somebody whom it runs into.</summary>
    const float Reach = 1.3f;

    /// <summary>At its rim, in metres a second.</summary>
    const float LoudestSpeed = 9;

    public Body Body;
    public AudioSource Rumble;

    /// <summary>Who runs up there is knocked off his feet when it catches up with him.</summary>
    public StageController? Chased;

    protected override void OnStarted() => Rumble.Play();

    protected override void OnFixedStep()
    {
        Rumble.Volume = Math.Clamp(Math.Abs(Body.Spin) * Object.Scale.X / LoudestSpeed, 0, 1);
        if (Chased is { State.Value: StageState.AfterStart, Stick: { } runner } && Vector2.Distance(Object.Position, runner.GetCurrentRootT().Position) < Reach * Object.Scale.X)
            Chased.ForceExitStage();
    }
}
