using Mirevale.Data;
using Mirevale.Progression.Goals;

namespace Mirevale.Unused;

/// <summary>For achievements that are put together in a scene: writes them as the game's settings have them.</summary>
public class AchievementsConfigHelper : Component
{
    public AchievementsRemoteConfig Config = new();

    [SceneCall]
    public void LogJSON() => EngineLog.Info(JsonUtils.Serializer.Serialize(Config));
}
