namespace Mirevale.Gameplay.Stages.Riding;

static class RidingTemplates
{
    [Template("Prefabs/Stages/Vehicle")]
    static SceneObject BuildVehicleStage()
    {
        var stage = new VehicleStageController { stageFlag = StageParts.CreateFlag(), MysteryBoxSpawnpoint = StageParts.CreateMysteryBoxSpawnpoint(), AnyVehicle = true };
        return new("Vehicle") { stage, stage.stageFlag.Object, stage.MysteryBoxSpawnpoint.Object };
    }
}
