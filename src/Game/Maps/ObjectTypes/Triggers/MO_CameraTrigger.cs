using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Scripts;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Triggers;

/// <summary>A zone that points the camera at another object while the player is inside.</summary>
public class MO_CameraTrigger : TargetingZone
{
    public CameraTrigger Trigger;
    public SceneObject TrackedTarget;   // the point the camera follows

    /// <summary>Shows the camera's view in the editor.</summary>
    public SpriteVisual Preview;
    public (float Min, float Max) CameraSizeLimits = (3, 40), TransitionTimeLimits = (0, 10);
    public Vec2 MinOffset = new(-50, -50), MaxOffset = new(50, 50);

    /// <summary>The target or, if there's none, the zone itself.</summary>
    MapObject _trackedObject;

    public PropertyUUID TargetObject { get; private set; }
    public PropertyFloat CameraSize { get; private set; }
    public PropertyFloat TransitionInTime { get; private set; }
    public PropertyFloat TransitionOutTime { get; private set; }

    /// <summary>How far the camera moves from the target towards the player, in percent of the distance.</summary>
    public PropertyFloat TrackPlayerAmount { get; private set; }
    public PropertyVec2 Offset { get; private set; }

    protected override bool IsComplete => Target != null;

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        (Trigger.view.targetCamSize, Trigger.view.offset) = (CameraSize.Value, ClampPosition(Offset.Value.ToVector2()));
        (Trigger.view.inTransitionTime, Trigger.view.outTransitionTime) = (TransitionInTime.Value, TransitionOutTime.Value);
    }

    public override void OnStartGame()
    {
        base.OnStartGame();
        _trackedObject = Target ?? this;
    }

    protected override void OnInit()
    {
        base.OnInit();
        TargetObject = CreateTargetProperty("TargetObject");
        CameraSize = CreateProperty(new PropertyFloat("CameraSize", 10, CameraSizeLimits));
        TransitionInTime = CreateProperty(new PropertyFloat("TransitionInTime", 0.5f, TransitionTimeLimits));
        TransitionOutTime = CreateProperty(new PropertyFloat("TransitionOutTime", 0.5f, TransitionTimeLimits));
        TrackPlayerAmount = CreateProperty(new PropertyFloat("TrackPlayerAmount", 0, PropertyLimits.ZeroToHundred));
        Offset = CreateProperty(new PropertyVec2("Offset", default, MinOffset, MaxOffset));
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IsEditorMode && _trackedObject.Exists())
            MoveTrackedTarget(_trackedObject.Object.Position);
    }

    protected override void DrawMarkers(MapObject? target)
    {
        base.DrawMarkers(target);
        Preview.Object.Active = IsSelected && target != null;
        if (target == null)
            return;
        Preview.Object.Position = target.Object.Position + Offset.Value.ToVector2();
        Preview.Size = 2 * CameraSize.Value * new Vector2(App.Size.X / App.Size.Y, 1);
    }

    void MoveTrackedTarget(Vector2 target) => TrackedTarget.Position = SPlayer.instance.Exists()
        ? Vector2.Lerp(target, SPlayer.instance.controller.GetCurrentRootT().Position, Math.Clamp(TrackPlayerAmount.Value / 100, 0, 1))
        : target;
}
