using Mirevale.Data;
using Mirevale.Progression.Goals;

namespace Mirevale.Unused;

/// <summary>Logs achievements set up in a scene as JSON, in the format of the remote configuration.</summary>
public class AchievementsConfigHelper : Component
{
    public AchievementsRemoteConfig Config = new();

    [SceneCall]
    public void LogJSON() => EngineLog.Info(JsonUtils.Serializer.Serialize(Config));
}
