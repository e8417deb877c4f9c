using Mirevale.LevelObjects.Interaction;
using Mirevale.LevelObjects.Scripts.MiniScripts;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Registers scripts as templates, e.g. "Prefabs/Scripts/Level07Helper". Levels set which objects they act on.</summary>
static class ScriptTemplates
{
    [AtStart]
    static void RegisterTemplates()
    {
        Add<Level07Helper>();
        Add<SniperSweep>();
        Add<Level18Helper>();
        Add<RocketRide>();
        Add<Level20Helper>();
        Add<Level21Helper>();
        Add<CartRideView>();
        Add<Level24Helper>();
        Add<Level25Helper>();
        Add<Level26Helper>();
        Add<SurpriseParty>();
        Add<BanditCatapult>();
        Add<TutorialHelper>();
        Add<FocusCameraOnEvent>();
        Add<PlayerCustomSetup>();
        Add<PlayerTracker>();
        Add<ME_OnActivate>();
    }

    static void Add<T>() where T : Component, new() => Templates.Add($"Prefabs/Scripts/{typeof(T).Name}", static () => new(typeof(T).Name) { new T() });
}
