using Mirevale.LevelObjects.Interaction;
using Mirevale.LevelObjects.Scripts.MiniScripts;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Scripts by themselves, to be told what they act on: "Prefabs/Scripts/Level07Helper" and so on.</summary>
static class ScriptTemplates
{
    [AtStart]
    static void Begin()
    {
        Add<Level07Helper>();
        Add<Level16Helper>();
        Add<Level18Helper>();
        Add<Level19Helper>();
        Add<Level20Helper>();
        Add<Level21Helper>();
        Add<Level23Helper>();
        Add<Level24Helper>();
        Add<Level25Helper>();
        Add<Level26Helper>();
        Add<Level27Helper>();
        Add<CrashHelper>();
        Add<TutorialHelper>();
        Add<FocusCameraOnEvent>();
        Add<PlayerCustomSetup>();
        Add<PlayerTracker>();
        Add<ME_OnActivate>();
    }

    static void Add<T>() where T : Component, new() => Templates.Add($"Prefabs/Scripts/{typeof(T).Name}", static () => new(typeof(T).Name) { new T() });
}
