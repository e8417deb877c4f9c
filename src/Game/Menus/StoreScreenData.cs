using Mirevale.Economy.Store;

namespace Mirevale.Menus;

public class StoreScreenData : IContainerData
{
    public StoreSectionType SectionToOpen;
    public Action? OnReadyAndOpening;
}
