using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.View;

namespace Mirevale.LevelObjects.Loose;

/// <summary>A ball of stone that rumbles as it rolls.</summary>
public class Boulder : Component
{
    /// <summary>From its middle to the chest of somebody whom it runs into.</summary>
    const float Reach = 1.3f;

    /// <summary>Of its radius: lower above its way, it is falling.</summary>
    const float Brink = 0.9f;

    /// <summary>How much faster than by its weight alone it rolls after him, in metres a second each second.</summary>
    const float Zeal = 1.5f;

    public Body Body;
    public SpeedSound Rumble;

    /// <summary>Its lids, until it is let go.</summary>
    public SpriteVisual Asleep;

    /// <summary>Who runs up there is knocked off his feet when it catches up with him. Who has jumped in time is safe from it, and whoever lies where it falls.</summary>
    public StageController? Chased;

    int _layer;
    bool _hasCaughtHim;

    bool IsHunting => Chased is { State.Value: StageState.AfterStart };

    protected override void OnStarted() => _layer = Object.Layer;

    protected override void OnFrame()
    {
        Asleep.Enabled = Body.Kinematic;
        if (IsHunting)
            CameraFollow.inst!.AlsoSeen = Object.Position;
    }

    protected override void OnFixedStep()
    {
        Rumble.Speed = Math.Abs(Body.Spin) * Object.Scale.X;
        if (!Chased.Exists())
            return;
        bool isHunting = IsHunting;
        if (isHunting)
            Hunt(Chased.Stick!);
        bool isDangerous = (isHunting || _hasCaughtHim) && Object.Position.Y > Chased.Object.Position.Y + Brink * Object.Scale.X;
        int layer = isDangerous ? _layer : Layers.Number("splinter");
        if (Object.Layer != layer)
            Object.Layer = layer;
    }

    void Hunt(SController runner)
    {
        Body.Velocity += Zeal * Clock.Delta * Chased!.Object.Right;
        _hasCaughtHim = Vector2.Distance(Object.Position, runner.GetCurrentRootT().Position) < Reach * Object.Scale.X;
        if (_hasCaughtHim)
            Chased.ForceExitStage();
    }
}
