using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Stages;

/// <summary>A run-up with a jump at the end.</summary>
public class MO_RunStage : MapObject
{
    const float PostOverhang = 0.28f;   // metres the sprite extends beyond the outer posts
    const float WallCheckDistance = 0.4f;   // metres from the hip

    static readonly LayerSet WallLayers = Layers.CreateSet("ground");

    public RunStageController Stage;

    /// <summary>The posts that mark the start and end of the jump zone.</summary>
    public SpriteVisual Posts;
    public (float Min, float Max) RunDistanceLimits = (0.1f, 500), JumpForceLimits = (0, 5_000_000);

    public PropertyFloat RunDistance { get; private set; }
    public PropertyFloat StartDistance { get; private set; }
    public PropertyFloat JumpForce { get; private set; }   // percent of the normal force
    public PropertyFloat MinAngle { get; private set; }
    public PropertyFloat MaxAngle { get; private set; }
    public PropertyFloat DefaultAngle { get; private set; }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        (Stage.minJumpAngle, Stage.maxJumpAngle) = (Math.Min(MinAngle.Value, MaxAngle.Value), Math.Max(MinAngle.Value, MaxAngle.Value));   // players may enter the two angles the wrong way round without noticing
        Stage.defaultJumpAngle = DefaultAngle.Value;
        Stage.startFlag.LocalPosition = Stage.startFlag.LocalPosition with { X = StartDistance.Value };
        Stage.endFlag.LocalPosition = Stage.startFlag.LocalPosition + new Vector2(RunDistance.Value, 0);
        Posts.Size.X = ClampPosition(new Vector2(RunDistance.Value, 0)).X + 2 * PostOverhang;
        Posts.Object.LocalPosition = new(-PostOverhang - Posts.LocalBounds.Low.X, 0);
        Stage.jumpForceMultiplier = JumpForce.Value / 100;
    }

    /// <summary>Makes the figure stumble when it runs into a wall. Without this, it would run straight through, because it's only animated during the run-up.</summary>
    protected override void OnFixedStep()
    {
        if (Stage.State.Value != StageState.AfterStart)
            return;
        Vector2 hip = Stage.Stick!.animationController.animationObjectTransform.Position;
        bool startedInWall = Physics.OverlapCircle(hip, 0, WallLayers, [null!], includeTriggers: false) > 0;   // a figure that starts inside a wall keeps running, even into an adjacent one
        if (!startedInWall && Physics.Raycast(hip, Stage.GetStageDirection(), WallCheckDistance, WallLayers, out _))
            Stage.Stumble();
    }

    protected override void OnInit()
    {
        base.OnInit();
        RunDistance = CreateProperty(new PropertyFloat("RunDistance", 6, RunDistanceLimits));
        StartDistance = CreateProperty(new PropertyFloat("StartDistance", 4.36f, (0.1f, float.MaxValue)));
        JumpForce = CreateProperty(new PropertyFloat("JumpForce", 100, JumpForceLimits));
        MinAngle = CreateProperty(new PropertyFloat("MinAngle", 0, PropertyLimits.FullAngle));
        MaxAngle = CreateProperty(new PropertyFloat("MaxAngle", 90, PropertyLimits.FullAngle));
        DefaultAngle = CreateProperty(new PropertyFloat("DefaultAngle", 45, PropertyLimits.FullAngle));
    }
}
