using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Riding;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Starts chase levels. The player sets off as soon as the level is ready, without pressing start.</summary>
public abstract class BossfightController : Component
{
    protected readonly EngineLogger Log = new("BossfightController");

    protected LevelController Level { get; private set; }
    protected Vehicle PlayerVehicle { get; private set; }

    /// <summary>Subscribes to <see cref="LevelController.OnLevelReady"/> here because <see cref="Component.OnStarted"/> comes too late if the level was opened from the campaign map.</summary>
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
