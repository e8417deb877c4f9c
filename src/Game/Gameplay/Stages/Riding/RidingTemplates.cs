namespace Mirevale.Gameplay.Stages.Riding;

static class RidingTemplates
{
    [Template("Prefabs/Stages/Vehicle")]
    static SceneObject Vehicle()
    {
        var stage = new VehicleStageController { stageFlag = StageParts.Flag(), MysteryBoxSpawnpoint = StageParts.MysteryBoxSpawnpoint(), AnyVehicle = true };
        return new("Vehicle") { stage, stage.stageFlag.Object, stage.MysteryBoxSpawnpoint.Object };
    }
}
