using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Stages;

/// <summary>A run-up.</summary>
public class MO_RunStage : MapObject
{
    /// <summary>In metres: so far the posts' picture reaches beyond them.</summary>
    const float PostOverhang = 0.28f;

    /// <summary>In metres, from his hip: what he runs on or starts in is no wall.</summary>
    const float WallCheckDistance = 0.4f;

    static readonly LayerSet WallLayers = Layers.Set("ground");

    public RunStageController Stage;

    /// <summary>They stand where the jump zone begins and where it ends.</summary>
    public SpriteVisual Posts;
    public (float Min, float Max) RunDistanceLimits = (0.1f, 500), JumpForceLimits = (0, 5_000_000);

    public PropertyFloat RunDistance { get; private set; }
    public PropertyFloat StartDistance { get; private set; }

    /// <summary>In percent of the usual.</summary>
    public PropertyFloat JumpForce { get; private set; }
    public PropertyFloat MinAngle { get; private set; }
    public PropertyFloat MaxAngle { get; private set; }
    public PropertyFloat DefaultAngle { get; private set; }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        (Stage.minJumpAngle, Stage.maxJumpAngle) = (Math.Min(MinAngle.Value, MaxAngle.Value), Math.Max(MinAngle.Value, MaxAngle.Value));   // nobody sees that they are the wrong way round
        Stage.defaultJumpAngle = DefaultAngle.Value;
        Stage.startFlag.LocalPosition = Stage.startFlag.LocalPosition with { X = StartDistance.Value };
        Stage.endFlag.LocalPosition = Stage.startFlag.LocalPosition + new Vector2(RunDistance.Value, 0);
        Posts.Size.X = ClampPosition(new Vector2(RunDistance.Value, 0)).X + 2 * PostOverhang;
        Posts.Object.LocalPosition = new(-PostOverhang - Posts.LocalBounds.Low.X, 0);
        Stage.jumpForceMultiplier = JumpForce.Value / 100;
    }

    /// <summary>Builders put walls everywhere, and his skeleton alone would run through them.</summary>
    protected override void OnFixedStep()
    {
        if (Stage.State.Value != StageState.AfterStart)
            return;
        Vector2 hip = Stage.Stick!.animationController.animationObjectTransform.Position;
        bool startedInWall = Physics.OverlapCircle(hip, 0, WallLayers, [null!], triggers: false) > 0;   // and may go on into the next, if they stand side by side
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
