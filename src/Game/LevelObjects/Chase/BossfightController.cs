using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Riding;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Has the player drive as soon as the level is ready: whoever flees doesn't wait for a start.</summary>
public abstract class BossfightController : Component
{
    protected readonly EngineLogger Log = new("BossfightController");

    protected LevelController Level { get; private set; }
    protected Vehicle PlayerVehicle { get; private set; }

    /// <summary>Whoever first listens when it starts hears nothing where the level comes from the campaign's map.</summary>
    protected override void OnCreated()
    {
        Level = Scenes.First<LevelController>()!;
        Level.OnLevelReady += Level_OnLevelReady;
    }

    protected override void OnDestroyed() => Level.OnLevelReady -= Level_OnLevelReady;

    protected virtual void Level_OnLevelReady()
    {
        Log.Info("Level is Ready");
        var stage = Scenes.First<VehicleStageController>()!;
        stage.StartVehicleStage();
        PlayerVehicle = stage.Vehicle!;
    }
}
