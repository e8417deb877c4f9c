using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.View;

namespace Mirevale.LevelObjects.Loose;

/// <summary>A ball of stone that rumbles as it rolls.</summary>
public class Boulder : Component
{
    /// <summary>From its middle to the chest of somebody whom it runs into.</summary>
    const float Reach = 1.3f;

    /// <summary>Of its radius: from its middle to the edge of the picture.</summary>
    const float Margin = 2.5f;

    /// <summary>Of its radius: lower above its way, it is falling.</summary>
    const float Brink = 0.9f;

    /// <summary>How much faster than by its weight alone it rolls after him, in metres a second each second.</summary>
    const float Zeal = 1.5f;

    /// <summary>In metres a second, and in metres below where he ran: there its leap is over.</summary>
    const float Slow = 1, Depth = 6;

    public Body Body;
    public SpeedSound Rumble;

    /// <summary>Its lids, until it is let go.</summary>
    public SpriteVisual Asleep;

    /// <summary>Who runs up there is knocked off his feet when it catches up with him. Who has jumped in time is safe from it, and whoever lies where it falls.</summary>
    public StageController? Chased;

    int _layer;
    bool _hasCaughtHim;

    bool IsHunting => Chased is { State.Value: StageState.AfterStart };

    /// <summary>After him, and into whatever he has jumped over.</summary>
    bool IsLeaping => Chased is { State.Value: StageState.None } && Body.Velocity.Length() > Slow && Object.Position.Y > Chased.Object.Position.Y - Depth;

    protected override void OnStarted() => _layer = Object.Layer;

    protected override void OnFrame()
    {
        Asleep.Enabled = Body.Kinematic;
        if (IsHunting || IsLeaping)
            CameraFollow.inst!.AlsoSeen = Object.Position - new Vector2(Margin * Object.Scale.X, 0);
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
