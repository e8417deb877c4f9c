using Mirevale.Gameplay.Stages;

namespace Mirevale.Hud.Stages;

/// <summary>The controls of a stage. It shows what can be done and reports what the player wants; the stage does it.</summary>
public abstract class StageControlScreen : ControlScreen
{
    static readonly Dictionary<Type, Template?> TemplateCache = [];

    /// <summary>The class of stages that it serves.</summary>
    public abstract Type StageType { get; }

    public abstract void Setup(StageController controller);

    /// <summary>Null if that class of stages has no screen.</summary>
    internal static Template? GetTemplate(Type stage)
    {
        if (!TemplateCache.TryGetValue(stage, out Template? template))
            TemplateCache[stage] = template = Assets.All<Template>("Prefabs/UI/StageScreens").Find(screen => screen.Sample.Get<StageControlScreen>()!.StageType == stage);
        return template;
    }

    [AtStart]
    static void ClearCache() => TemplateCache.Clear();
}
