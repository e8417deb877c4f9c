namespace Mirevale.Gameplay.Stages.Enter;

/// <summary>They stand where their stage stands.</summary>
static class EnterTemplates
{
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
            enter, enter.trigger, new Collider(Shape.Box(4, 2.4f, new(0, 1.2f))) { IsTrigger = true }, enter.animationAnchorPoint,
        };
    }
}
