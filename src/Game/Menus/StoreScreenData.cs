using Mirevale.Economy.Store;
using Mirevale.Ui.Screens;

namespace Mirevale.Menus;

public class StoreScreenData : IContainerData
{
    public StoreSectionType SectionToOpen;
    public Action? OnReadyAndOpening;
}
