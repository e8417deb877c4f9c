namespace Mirevale.Gameplay.Stages.Enter;

/// <summary>Zones that let the player enter a stage. Place them at the stage's position.</summary>
static class StageEntranceTemplates
{
    public static readonly Vector2 ZoneSize = new(4, 2.4f);   // metres; the bottom edge is on the ground

    [Template("Prefabs/Stages/RunEnter")]
    static SceneObject BuildRunStageEntrance() => CreateZone(new RunStageEnterTrigger());

    [Template("Prefabs/Stages/JumpEnter")]
    static SceneObject BuildJumpStageEntrance() => CreateZone(new JumpStageEnterTrigger());

    static SceneObject CreateZone<TStage>(StageEnterTrigger<TStage> entrance) where TStage : StageController
    {
        entrance.trigger = new() { layerMask = Layers.CreateSet("stickman") };
        entrance.animationAnchorPoint = StageParts.CreateStartPoint();
        return new(entrance.GetType().Name, layer: "zone")
        {
            entrance, entrance.trigger, new Collider(Shape.Box(ZoneSize.X, ZoneSize.Y, new(0, ZoneSize.Y / 2))) { IsTrigger = true }, entrance.animationAnchorPoint,
        };
    }
}
