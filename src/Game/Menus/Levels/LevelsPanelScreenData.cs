using Mirevale.Progression.Levels;

namespace Mirevale.Menus.Levels;

public class LevelsPanelScreenData : IContainerData
{
    public List<LevelInfo> Levels = [];   // in display order

    /// <summary>Whether closing the panel returns to the play modes.</summary>
    public bool ShowPlayModesOnClose;
}
