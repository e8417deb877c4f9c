using Mirevale.Gameplay.Stages;

namespace Mirevale.Hud.Stages;

/// <summary>The controls for a stage. They only show the player's options and report the input; the stage acts on it.</summary>
public abstract class StageControlScreen : ControlScreen
{
    static readonly Dictionary<Type, Template?> TemplateCache = [];

    /// <summary>The type of stage these controls are for.</summary>
    public abstract Type StageType { get; }

    public abstract void Setup(StageController controller);

    /// <summary>Returns the template for a stage type's controls, or null if it has none.</summary>
    internal static Template? GetTemplate(Type stageType)
    {
        if (!TemplateCache.TryGetValue(stageType, out Template? template))
            TemplateCache[stageType] = template = Assets.All<Template>("Prefabs/UI/StageScreens").Find(screen => screen.Sample.Get<StageControlScreen>()!.StageType == stageType);
        return template;
    }

    [AtStart]
    static void ClearCache() => TemplateCache.Clear();
}
