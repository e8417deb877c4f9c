namespace Mirevale.Gameplay.Stages.Enter;

/// <summary>Zones that let the player enter a stage. Place them at the stage's position.</summary>
static class EnterTemplates
{
    public static readonly Vector2 ZoneSize = new(4, 2.4f);   // metres, from the ground up

    [Template("Prefabs/Stages/RunEnter")]
    static SceneObject Run() => Zone(new RunStageEnterTrigger());

    [Template("Prefabs/Stages/JumpEnter")]
    static SceneObject Jump() => Zone(new JumpStageEnterTrigger());

    static SceneObject Zone<TStage>(StageEnterTrigger<TStage> enter) where TStage : StageController
    {
        enter.trigger = new() { layerMask = Layers.Set("stickman") };
        enter.animationAnchorPoint = StageParts.Start();
        return new(enter.GetType().Name, layer: "zone")
        {
            enter, enter.trigger, new Collider(Shape.Box(ZoneSize.X, ZoneSize.Y, new(0, ZoneSize.Y / 2))) { IsTrigger = true }, enter.animationAnchorPoint,
        };
    }
}
