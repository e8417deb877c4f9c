using Mirevale.Gameplay.Stages;

namespace Mirevale.LevelObjects.Loose;

/// <summary>A ball of stone that rumbles as it rolls.</summary>
public class Boulder : Component
{
    /// <summary>From its middle to the chest of somebody whom it runs into.</summary>
    const float Reach = 1.3f;

    /// <summary>Of its radius: lower above its way, it is falling.</summary>
    const float Brink = 0.9f;

    public Body Body;
    public SpeedSound Rumble;

    /// <summary>Who runs up there is knocked off his feet when it catches up with him. Where it falls after him, it crushes nobody.</summary>
    public StageController? Chased;

    int _layer;

    protected override void OnStarted() => _layer = Object.Layer;

    protected override void OnFixedStep()
    {
        Rumble.Speed = Math.Abs(Body.Spin) * Object.Scale.X;
        if (!Chased.Exists())
            return;
        int layer = Object.Position.Y < Chased!.Object.Position.Y + Brink * Object.Scale.X ? Layers.Number("splinter") : _layer;
        if (Object.Layer != layer)
            Object.Layer = layer;
        if (Chased is { State.Value: StageState.AfterStart, Stick: { } runner } && Vector2.Distance(Object.Position, runner.GetCurrentRootT().Position) < Reach * Object.Scale.X)
            Chased.ForceExitStage();
    }
}
