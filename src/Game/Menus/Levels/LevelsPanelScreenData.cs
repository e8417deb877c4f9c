using Mirevale.Progression.Levels;

namespace Mirevale.Menus.Levels;

public class LevelsPanelScreenData : IContainerData
{
    /// <summary>In the order in which they are shown.</summary>
    public List<LevelInfo> Levels = [];

    /// <summary>Whoever came from there goes back there.</summary>
    public bool ShowPlayModesOnClose;
}
