using Mirevale.Core.Modes;

namespace Mirevale.DevTools.Features;

/// <summary>The game mode for testing individual features. The scene defines the data for each test.</summary>
public class GM_Features : GameMode
{
    public override Task Init()
    {
        ScreenManager.inst.Create(new FeaturesScreenData { Tests = Scenes.All<FeatureTest>(includeInactive: true) });
        return Task.CompletedTask;
    }

    [Template("DevTools/Features/Bench")]
    static SceneObject Build() => new("Features") { new GM_Features() };
}
