using Mirevale.LevelObjects.Movers;
using Mirevale.Maps.Objects;
using Mirevale.Maps.ObjectTypes.Markers;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Forces;

/// <summary>A platform that moves to another position. If <see cref="IsLooping"/> is set, it keeps moving back and forth.</summary>
public class MO_MovingPlatform : MapObject
{
    public MovingPlatform MovingPlatform;

    /// <summary>Shows the platform's path in the editor.</summary>
    public PathMarker PathMarker;
    public SceneObject Preview;

    /// <summary>The ends of the platform, which figures can hold on to if <see cref="IsGrabbable"/> is set.</summary>
    public SceneObject[] GrabPoints;
    public Vec2 MinEndPosition = new(-100, -100), MaxEndPosition = new(100, 100);
    public (float Min, float Max) SpeedLimits = (0.1f, 50), DelayLimits = (0, 60), StartDelayLimits = (0, 60);

    /// <summary>The end of the path, relative to its start. Not affected by the platform's rotation.</summary>
    public PropertyVec2 EndPosition { get; private set; }
    public PropertyFloat Speed { get; private set; }   // m/s
    public PropertyBool IsLooping { get; private set; }
    public PropertyFloat Delay { get; private set; }   // seconds to wait at each end of the path
    public PropertyFloat StartDelay { get; private set; }
    public PropertyFloat EaseAmount { get; private set; }
    public PropertyBool IsGrabbable { get; private set; }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        MovingPlatform.localWaypoints = [default, ClampPosition(EndPosition.Value.ToVector2())];
        (MovingPlatform.speed, MovingPlatform.loop, MovingPlatform.easeAmount) = (Speed.Value, IsLooping.Value, EaseAmount.Value);
        (MovingPlatform.waitTime, MovingPlatform.beforeStartDelay) = (Delay.Value, StartDelay.Value);
        Object.Layer = IsGrabbable.Value ? Layers.GetNumber("grabable") : 0;
        foreach (SceneObject grabPoint in GrabPoints)
            grabPoint.Active = IsGrabbable.Value;
    }

    protected override void OnInit()
    {
        base.OnInit();
        EndPosition = CreateProperty(new PropertyVec2("EndPosition", new(5, 2), MinEndPosition, MaxEndPosition));
        Speed = CreateProperty(new PropertyFloat("Speed", 1, SpeedLimits));
        IsLooping = CreateProperty(new PropertyBool("IsLooping", true));
        Delay = CreateProperty(new PropertyFloat("Delay", 0.5f, DelayLimits));
        StartDelay = CreateProperty(new PropertyFloat("StartDelay", 0, StartDelayLimits));
        EaseAmount = CreateProperty(new PropertyFloat("EaseAmount", 0, PropertyLimits.ZeroToOne));
        IsGrabbable = CreateProperty(new PropertyBool("IsGrabbable", false));
    }

    protected override void OnFrame()
    {
        if (!IsEditorMode)
            return;
        Vector2 end = Object.Position + EndPosition.Value.ToVector2();
        Preview.Position = end;
        PathMarker.Draw(Object.Position, end);
    }
}
