using Mirevale.LevelObjects.Interaction;

namespace Mirevale.Gameplay.Stages.Climb;

/// <summary>Ledges to hang from. Place them on the edge of the ground, to the left of their stage.</summary>
static class ClimbTemplates
{
    static readonly Vector2 HipOffset = new(-0.3f, -1.1f);   // from the edge to the hip of a hanging figure

    [Template("Prefabs/Stages/HangClimbStand")]
    static SceneObject BuildStandUpLedge() => CreateLedge(new HangClimbStand());

    [Template("Prefabs/Stages/HangClimbJump")]
    static SceneObject BuildJumpLedge() => CreateLedge(new HangClimbJump());

    static SceneObject CreateLedge<TStage>(HangClimbLedge<TStage> climb) where TStage : StageController
    {
        climb.grabTrigger = new();
        climb.animationAnchorPoint = new("hip", position: HipOffset);
        return new(climb.GetType().Name)
        {
            climb, climb.animationAnchorPoint, new GrabEventSender { isPlayerOnly = true },
            new SceneObject("edge", layer: "grabable") { climb.grabTrigger, new Body { Kinematic = true }, new Collider(Shape.Box(0.5f, 0.4f)) { IsTrigger = true } },
        };
    }
}
